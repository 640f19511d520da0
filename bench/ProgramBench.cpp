#include "bench/Ratio.h"
#include "devtools/Riches.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/Pictures.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Inspection.h"
#include "engine/ui/Interface.h"
#include "startup/MenuPictures.h"
#include "tests/support/ProgramRun.h"
#include "ui/panels/UIMenu.h"
#include "ui/panels/UIMenuTab.h"

#include <malloc.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <ctime>
#include <fstream>
#include <set>
#include <stdexcept>
#include <string>

static std::atomic<int> syncs = 0;

// In place of the system's own. The database forces to the disk what may not be lost.
extern "C" int fsync(int file) {
    ++syncs;
    return int(syscall(SYS_fsync, file));
}
extern "C" int fdatasync(int file) {
    ++syncs;
    return int(syscall(SYS_fdatasync, file));
}

namespace {

double GetProcessorTime() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

/// The whole program, played from its title on. It is drawn up to where a graphics card would take over.
class Play {
public:
    Play() {
        Do("size 1080 1920\nwait Start 1");
        // Each menu is new to the program, but was drawn while the title waited.
        static const TemporaryFolder cache;
        Pictures::SetCacheFolder(cache.GetPath());
        const Task<> drawing = MenuPictures::DrawAheadAsync();
        while (drawing.IsRunning()) _run.engine.RunFrame();
        Do("tap Start\nwait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\nwait Next\ntap Next\nstep 1");
        _run.engine.SetDrawing([this] { Draw(); });
    }

    void Do(const std::string& script) {
        if (const std::string problem = _run.Play(script); !problem.empty()) throw std::runtime_error(script + ": " + problem);
    }

    void GetRich() {
        _run.engine.GetScene().MakeObject("Riches").AddComponent<Riches>();
        Do("step 5");
    }

    /// Opens whatever menu or page can be seen and wasn't opened yet, and all that are in there. Gives the seconds of the
    /// longest frame.
    double OpenMenus() {
        double longest = 0.0;
        while (const std::optional<VisibleWidget> next = FindMenu()) {
            const bool isTab = next->object->GetComponent<UIMenuTab>();
            _longestFrame = 0.0;
            Do("tap " + next->path + "\nstep 0.7");
            longest = std::max({longest, _longestFrame, OpenMenus()});
            if (!isTab) Do("key Escape\nstep 0.5");
        }
        return longest;
    }
    size_t CountMenus() const { return _opened.size(); }

private:
    std::optional<VisibleWidget> FindMenu() {
        for (const VisibleWidget& widget : Inspection::GetVisible()) {
            if (widget.isCovered || !widget.isEnabled || (!widget.object->GetComponent<UIMenu>() && !widget.object->GetComponent<UIMenuTab>())) continue;
            if (_opened.insert(widget.path).second) return widget;
        }
        return {};
    }

    void Draw() {
        Pictures::KeepRoom();
        _list.Clear();
        Camera::DrawAll(_list);
        Interface::Get().Prepare();
        const double now = GetProcessorTime();
        _longestFrame = std::max(_longestFrame, now - _lastFrame);
        _lastFrame = now;
    }

    TemporaryFolder _device;
    DrawList _list;
    std::set<std::string> _opened;
    double _lastFrame = GetProcessorTime();
    double _longestFrame = 0.0;
    ProgramRun _run{_device.GetPath()};
};

double MeasureMenus() {
    Play play;
    play.GetRich();
    const double longest = play.OpenMenus();
    return play.CountMenus() > 30 ? longest * 1000.0 : 1e9;
}

/// In megabytes.
double MeasureMemory() {
    Play play;
    play.GetRich();
    // The most from now on, without what other benchmarks left.
    malloc_trim(0);
    std::ofstream("/proc/self/clear_refs") << 5;
    play.OpenMenus();
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;) {
        if (word != "VmHWM:") continue;
        double kilobytes = 0.0;
        status >> kilobytes;
        return kilobytes / 1024.0;
    }
    return 1e9;
}

double CountSyncs() {
    Play play;
    const int before = syncs;
    play.Do("step 3600");
    return syncs - before;
}

const Figure menus("milliseconds of the longest frame when menus open first", 16.0, MeasureMenus);
const Figure memory("megabytes of memory at most meanwhile", 150.0, MeasureMemory);
const Figure hour("times that an hour of play waits for the disk", 1'000.0, CountSyncs);

}
