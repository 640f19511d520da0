#pragma once

#include "engine/core/Math.h"

#include <functional>
#include <iosfwd>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

class Engine;
class Window;
struct VisibleWidget;

/// Plays the program without a window, by commands from a stream: what a finger or a keyboard would do, through the
/// same input path. Each command is answered with its lines and then "ok" or "failed: why"; the first failure ends
/// it. docs/driver.md has the commands.
class Driver {
public:
    /// Gives a value of the game's state by its path ("hero.level.step"), or none.
    using ReadState = std::function<std::optional<std::string>(std::string_view path)>;

    Driver(Engine& engine, Window& window, std::function<void()> draw, ReadState readState);

    /// True when every command succeeded.
    bool Run(std::istream& input, std::ostream& output);

private:
    /// A command that can't be done. Its text is the answer.
    class Failure : public std::runtime_error {
    public:
        using std::runtime_error::runtime_error;
    };
    using Command = void (Driver::*)(std::string_view arguments, std::ostream& output);

    void Step(std::string_view arguments, std::ostream& output);
    void Later(std::string_view arguments, std::ostream& output);
    void Seed(std::string_view arguments, std::ostream& output);
    void Wait(std::string_view arguments, std::ostream& output);
    void Tap(std::string_view arguments, std::ostream& output);
    void Hold(std::string_view arguments, std::ostream& output);
    void Drag(std::string_view arguments, std::ostream& output);
    void Type(std::string_view arguments, std::ostream& output);
    void Key(std::string_view arguments, std::ostream& output);
    void Focus(std::string_view arguments, std::ostream& output);
    void Find(std::string_view arguments, std::ostream& output);
    void Dump(std::string_view arguments, std::ostream& output);
    void Size(std::string_view arguments, std::ostream& output);
    void Shot(std::string_view arguments, std::ostream& output);
    void State(std::string_view arguments, std::ostream& output);

    /// Takes the last word off, which must be a number.
    static double TakeNumber(std::string_view& arguments, const char* name);
    /// The one visible widget that is meant.
    VisibleWidget FindOne(std::string_view what) const;
    Vec2 FindPlace(std::string_view what) const;
    void Press(Vec2 place);
    void Release(Vec2 place);

    static const std::map<std::string_view, Command>& GetCommands();

    Engine& _engine;
    Window& _window;
    std::function<void()> _draw;
    ReadState _readState;
};
