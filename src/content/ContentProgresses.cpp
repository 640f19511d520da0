#include "content/ContentProgresses.h"

#include "content/quests/QuestProgresses.h"

ContentProgresses::ContentProgresses(UserClient& user) : _questProgresses(std::make_unique<QuestProgresses>(user)) {}
ContentProgresses::~ContentProgresses() = default;

void ContentProgresses::LoadPersistentDataNew(const NewModels::ContentProgresses& data) { _questProgresses->LoadPersistentDataNew(data.quests); }
void ContentProgresses::Activate() { _questProgresses->Activate(); }
void ContentProgresses::UpdatePersistentDataNew(NewModels::ContentProgresses& data) const { _questProgresses->UpdatePersistentDataNew(data.quests); }
