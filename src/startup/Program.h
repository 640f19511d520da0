#pragma once

#include "app/Options.h"
#include "engine/core/Async.h"
#include "engine/Engine.h"
#include "engine/platform/FolderLock.h"
#include "engine/platform/TemporaryFolder.h"
#include "engine/render/DrawList.h"
#include "engine/render/Window.h"
#include "startup/GameView.h"

#include <memory>
#include <optional>

/// The running program: it composes the engine, the content and the window, begins the first level, and runs
/// frames until the player quits.
class Program {
public:
    explicit Program(const Options& options);
    ~Program();

    /// Gives the program's exit status.
    int Run();

private:
    void OpenDataFolder();
    /// False: it can't be, and the title says why there is no more.
    bool TryOpenDataFolder();
    void LoadFirstLevel();
    void Draw();
    bool RunDriver();
    void RunWithWindow();
    void RunWithoutWindow();

    Options _options;
    std::optional<TemporaryFolder> _temporaryFolder;
    std::optional<FolderLock> _dataLock;
    Engine _engine;
    GameView _gameView;
    /// Ends the start of a level that was named on the command line.
    CancelSource _loading;
    std::unique_ptr<Window> _window;
    DrawList _drawing;
    bool _isHidden = false;
    DrawList _drawingInFront;
};
