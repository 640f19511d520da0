#pragma once

/// Below the object of a TestManager: something that it starts with the level.
class ITest {
public:
    virtual ~ITest() = default;

    virtual void StartTest() = 0;
};

/// The same, started after all tests.
class ISimulator {
public:
    virtual ~ISimulator() = default;

    virtual void Simulate() = 0;
};
