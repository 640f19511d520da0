/*
 * Reads one command per line, finds its method in a table and runs it against the engine. Commands
 * that touch the screen look up a widget, push input at the centre of its area and run frames so
 * that the game handles it; others move time, print what is in sight or save a picture. A command
 * fails by throwing, which Run turns into the answer and the end. Numbers are read from the end of
 * a line, so that the name before them may hold spaces.
 */
#include "startup/driver/Driver.h"

#include "engine/core/EnumNames.h"
#include "engine/core/Numbers.h"
#include "engine/core/Random.h"
#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/render/Window.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Control.h"
#include "engine/ui/Inspection.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <istream>
#include <ostream>

Driver::Driver(Engine& engine, Window& window, std::function<void()> draw, ReadState readState)
    : _engine(engine), _window(window), _draw(std::move(draw)), _readState(std::move(readState)) {}

const std::map<std::string_view, Driver::Command>& Driver::GetCommands() {
    static const std::map<std::string_view, Command> commands = {
        {"step", &Driver::Step}, {"later", &Driver::Later}, {"seed", &Driver::Seed}, {"wait", &Driver::Wait}, {"tap", &Driver::Tap}, {"hold", &Driver::Hold}, {"drag", &Driver::Drag}, {"type", &Driver::Type},
        {"key", &Driver::Key},   {"focus", &Driver::Focus}, {"find", &Driver::Find}, {"dump", &Driver::Dump}, {"size", &Driver::Size}, {"shot", &Driver::Shot}, {"state", &Driver::State},
    };
    return commands;
}

// Also true when the input ends or a command makes the engine quit, since neither is a failure.
bool Driver::Run(std::istream& input, std::ostream& output) {
    std::string line;
    while (!_engine.IsQuitting() && std::getline(input, line)) {
        // getline leaves the carriage return of a Windows line ending.
        if (line.ends_with('\r')) line.pop_back();
        if (line.empty() || line.starts_with('#')) continue;
        const std::string_view text = line;
        // Without a space the whole line is the name: "dump" gives 4, and the arguments begin at
        // min(5, 4), which leaves them empty.
        const size_t space = std::min(text.find(' '), text.size());
        try {
            const auto command = GetCommands().find(text.substr(0, space));
            if (command == GetCommands().end()) throw Failure("there is no command \"" + line.substr(0, space) + "\"");
            (this->*command->second)(text.substr(std::min(space + 1, text.size())), output);
        } catch (const std::exception& error) {
            // endl flushes, so that whoever waits for the answer at the other end of a pipe gets
            // it at once.
            output << "failed: " << error.what() << std::endl;
            return false;
        }
        output << "ok" << std::endl;
    }
    return true;
}

// From "Start 30 -20" it returns -20 and leaves "Start 30" for the next call. It throws before it
// changes the arguments, and Wait relies on that.
double Driver::TakeNumber(std::string_view& arguments, const char* name) {
    const size_t space = arguments.rfind(' ');
    const std::string_view word = space == std::string_view::npos ? arguments : arguments.substr(space + 1);
    const std::optional<double> number = ParseNumber<double>(word);
    // NaN would slip through range checks such as the one in Step, as each comparison with it is
    // false.
    if (!number || !std::isfinite(*number)) throw Failure(fmt::format("{} is missing", name));
    arguments = arguments.substr(0, space == std::string_view::npos ? 0 : space);
    return *number;
}

// ---- time

void Driver::Step(std::string_view arguments, std::ostream&) {
    const double seconds = TakeNumber(arguments, "SECONDS");
    if (seconds < 0.0) throw Failure("time doesn't go back");
    _engine.RunFor(seconds);
}

void Driver::Later(std::string_view arguments, std::ostream&) {
    // Sets the clock without running a frame, and unlike Step takes negative seconds, too.
    const double seconds = TakeNumber(arguments, "SECONDS");
    _engine.GetClock().SetUnixMilliseconds(Time::GetUnixMilliseconds() + int64_t(seconds * 1000.0));
}

void Driver::Seed(std::string_view arguments, std::ostream&) { Random::SetSeed(uint64_t(TakeNumber(arguments, "NUMBER"))); }

// The number may be left out: "Start 5" waits up to 5 s for "Start", and "Start" alone up to 10 s.
void Driver::Wait(std::string_view arguments, std::ostream&) {
    double seconds = 10.0;
    std::string_view what = arguments;
    try {
        seconds = TakeNumber(what, "SECONDS");
    } catch (const Failure&) {
    }
    // A widget may well be called "3".
    if (what.empty()) what = arguments;
    // A widget under something else doesn't count as there yet.
    const auto isThere = [what] {
        const std::vector<VisibleWidget> found = Inspection::Find(what);
        return std::any_of(found.begin(), found.end(), [](const VisibleWidget& widget) { return !widget.isCovered; });
    };
    // Looks before the first frame, so a widget already in sight is found at once. The limit is in
    // real time, so it also ends a wait while game time stands still.
    for (const double end = Time::RealNow() + seconds; !isThere(); _engine.RunFrame()) {
        if (Time::RealNow() >= end) throw Failure(fmt::format("\"{}\" didn't appear within {} s", what, seconds));
    }
}

// ---- fingers and keys

VisibleWidget Driver::FindOne(std::string_view what) const {
    const std::vector<VisibleWidget> found = Inspection::Find(what);
    if (found.size() == 1) return found.front();
    if (found.empty()) throw Failure(fmt::format("there is no \"{}\" in sight", what));
    std::string all = fmt::format("\"{}\" could be any of", what);
    for (const VisibleWidget& widget : found) all += "\n  " + widget.path;
    throw Failure(all);
}

/// It lies in a popup that doesn't stand still yet. While a stage is loaded, whole canvases rest.
static bool IsResting(const VisibleWidget& widget) {
    const Control* control = widget.object ? widget.object->GetComponentAbove<Control>() : nullptr;
    const Canvas* canvas = control ? control->GetObject().GetComponentAbove<Canvas>() : nullptr;
    // A control that can't be used at all doesn't count as resting, so a disabled button isn't
    // waited for.
    return canvas && control->IsRunning() && control->IsUsable() && !control->IsReady() && CanvasGroup::AllUsable(canvas->GetObject());
}

Vec2 Driver::FindPlace(std::string_view what) const {
    VisibleWidget widget = FindOne(what);
    // Nobody taps a popup that is only coming in.
    for (const double end = Time::RealNow() + 0.5; IsResting(widget) && Time::RealNow() < end;) {
        _engine.RunFrame();
        const std::vector<VisibleWidget> found = Inspection::Find(what);
        // It has gone, or is no longer the only one: the last place seen has to do.
        if (found.size() != 1) break;
        widget = found.front();
    }
    return widget.area.GetCenter();
}

// The pointer is moved first, so that it is already there when it goes down. The frame lets the
// game see the press before Release pushes the next event.
void Driver::Press(Vec2 place) {
    _engine.GetInput().Push({.kind = EInput::PointerMove, .position = place});
    _engine.GetInput().Push({.kind = EInput::PointerDown, .position = place});
    _engine.RunFrame();
}

void Driver::Release(Vec2 place) {
    _engine.GetInput().Push({.kind = EInput::PointerUp, .position = place});
    _engine.RunFrame();
}

void Driver::Tap(std::string_view arguments, std::ostream&) {
    const Vec2 place = FindPlace(arguments);
    Press(place);
    Release(place);
}

void Driver::Hold(std::string_view arguments, std::ostream&) {
    const double seconds = TakeNumber(arguments, "SECONDS");
    const Vec2 place = FindPlace(arguments);
    Press(place);
    // Press has already spent one frame of the time.
    _engine.RunFor(seconds - Engine::VirtualFrame);
    Release(place);
}

void Driver::Drag(std::string_view arguments, std::ostream&) {
    // The last word comes off first, so the line reads DX before DY.
    const double y = TakeNumber(arguments, "DY");
    const double x = TakeNumber(arguments, "DX");
    const Vec2 start = FindPlace(arguments);
    const Vec2 way(x, y);
    static constexpr int Frames = 12;
    Press(start);
    for (int i = 1; i <= Frames; ++i) {
        // One step per frame, so that the game sees a movement and not a jump: a way of 120 goes
        // by 10 each frame. The twelfth step lands where Release lifts the finger.
        _engine.GetInput().Push({.kind = EInput::PointerMove, .position = start + way * (float(i) / Frames)});
        _engine.RunFrame();
    }
    Release(start + way);
}

void Driver::Type(std::string_view arguments, std::ostream&) {
    // The rest of the line goes in as a single event, spaces included, and without key events.
    _engine.GetInput().Push({.kind = EInput::Text, .text = std::string(arguments)});
    _engine.RunFrame();
}

void Driver::Key(std::string_view arguments, std::ostream&) {
    const std::optional<EKey> key = EnumValue<EKey>(arguments);
    // None is a name of the enum, too, but not a key that can be pressed.
    if (!key || *key == EKey::None) throw Failure(fmt::format("there is no key \"{}\"", arguments));
    _engine.GetInput().Push({.kind = EInput::KeyDown, .key = *key});
    // A frame between down and up, so that the game sees the key held.
    _engine.RunFrame();
    _engine.GetInput().Push({.kind = EInput::KeyUp, .key = *key});
    _engine.RunFrame();
}

void Driver::Focus(std::string_view arguments, std::ostream&) {
    if (arguments != "lost" && arguments != "gained") throw Failure("the focus is lost or gained");
    _engine.GetInput().Push({.kind = arguments == "lost" ? EInput::FocusLost : EInput::FocusGained});
    _engine.RunFrame();
}

// ---- looking

static std::string OnOneLine(std::string text) {
    // Keeps each widget on one line of the answer. The step of 2 passes over the backslash and the
    // n just put in.
    for (size_t at = 0; (at = text.find('\n', at)) != std::string::npos; at += 2) text.replace(at, 1, "\\n");
    return text;
}

void Driver::Find(std::string_view arguments, std::ostream& output) {
    // No hit isn't a failure here, unlike in FindOne: the answer is just "ok".
    for (const VisibleWidget& widget : Inspection::Find(arguments)) {
        output << widget.path;
        if (!widget.text.empty()) output << " \"" << OnOneLine(widget.text) << '"';
        output << (widget.isEnabled ? "" : " disabled") << '\n';
    }
}

void Driver::Dump(std::string_view, std::ostream& output) {
    for (const VisibleWidget& widget : Inspection::GetVisible()) {
        // Two spaces per level, so a widget at depth 3 is indented by six.
        output << std::string(size_t(widget.depth) * 2, ' ') << widget.name;
        if (!widget.text.empty()) output << " \"" << OnOneLine(widget.text) << '"';
        output << fmt::format(" {:.0f},{:.0f} {:.0f}x{:.0f}", widget.area.position.x, widget.area.position.y, widget.area.size.x, widget.area.size.y);
        output << (widget.isEnabled ? "" : " disabled") << '\n';
    }
}

void Driver::Size(std::string_view arguments, std::ostream&) {
    const double height = TakeNumber(arguments, "HEIGHT");
    const double width = TakeNumber(arguments, "WIDTH");
    if (width < 100.0 || height < 100.0 || width > 8192.0 || height > 8192.0) throw Failure("a window is 100 to 8192 pixels wide and high");
    _window.SetSize(int(width), int(height));
    // Lets the game meet the new size before the next command looks for widgets.
    _engine.RunFrame();
}

void Driver::Shot(std::string_view arguments, std::ostream&) {
    if (arguments.empty()) throw Failure("FILE is missing");
    // Drawn right before saving, so that the picture shows what the last command left.
    _draw();
    if (!_window.SaveScreenshot(std::string(arguments))) throw Failure(fmt::format("\"{}\" can't be written", arguments));
}

void Driver::State(std::string_view arguments, std::ostream& output) {
    const std::optional<std::string> value = _readState(arguments);
    if (!value) throw Failure(fmt::format("there is no state \"{}\"", arguments));
    output << *value << '\n';
}
