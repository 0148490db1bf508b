#pragma once
#include <cstddef>
#include <cstdint>

// Whatever can end while others still mean it: scene objects and their components. Its number stands in front
// of it, in memory that stays ours for the whole run, so that a Ref may always look. Heirs are made with new
// and have one base class.
class Living {
public:
    Living() = default;
    Living(const Living&) = delete;
    Living& operator=(const Living&) = delete;
    virtual ~Living() = default;

    // Unique and never used again; 0 once this has ended.
    int id() const { return tagOf(this).id; }
    bool hasEnded() const { return id() == 0; }

    static void* operator new(std::size_t size);
    static void operator delete(void* memory, std::size_t size);

    struct alignas(16) Tag {
        int id;
        int life;  // counts the times that a pool has handed it out
    };
    static Tag& tagOf(const void* living) { return const_cast<Tag*>(static_cast<const Tag*>(living))[-1]; }

protected:
    // From here on every Ref to it reads as null. The memory follows later.
    void end() { tagOf(this).id = 0; }
    void beginNextLife() { ++tagOf(this).life; }
};

// Points at a scene object or component of somebody else. Reads as null once that is gone.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* living) : target(living), id(living ? Living::tagOf(living).id : 0) {}

    T* get() const { return id != 0 && Living::tagOf(target).id == id ? target : nullptr; }
    operator T*() const { return get(); }
    T* operator->() const { return get(); }

private:
    T* target = nullptr;
    int id = 0;
};

// Like Ref, but ends with the pooled life, too: a shot must not follow its target into the next wave.
template <class T>
class LifeRef {
public:
    LifeRef() = default;
    LifeRef(std::nullptr_t) {}
    LifeRef(T* living) : ref(living), life(living ? Living::tagOf(living).life : 0) {}

    T* get() const {
        T* const living = ref.get();
        return living && Living::tagOf(living).life == life ? living : nullptr;
    }
    operator T*() const { return get(); }
    T* operator->() const { return get(); }

private:
    Ref<T> ref;
    int life = 0;
};
