#pragma once

// The one object of a class that needs no place in a scene. It is made when somebody first asks for it.
template <class T>
class TSingle {
public:
    static T& Instance() {
        static T only;
        return only;
    }
};
