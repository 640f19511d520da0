#pragma once

/// While one lives, what changes in the player's state may wait some seconds to be saved, for the disk's sake: it comes of
/// the battle alone, and the next enemy brings the same. Nothing that was bought, rolled, opened, given or won with an
/// entry may be changed under one. Whatever can't wait takes all that waits along.
class PatientChanges {
public:
    explicit PatientChanges(bool isPatient);
    ~PatientChanges();
    PatientChanges(const PatientChanges&) = delete;
    PatientChanges& operator=(const PatientChanges&) = delete;

    /// Whether all that isn't saved yet may wait.
    static bool CanAllWait();

private:
    const bool _wasPatient;
};
