#pragma once
#include <memory>
#include <utility>
#include <vector>

// Who plays, and all that the game knows of him: his save, sums, friends, offers, what he has been shown. A
// part comes when somebody first asks for it:
//     Player::part<Friends>().list.push_back(wren);
// When he leaves, all of them end together, so that the next one begins with nothing of his. Those whose save
// has been fetched are players, too: with their user id it is their part.
class Player {
public:
    template <class Part>
    static Part& part(int uid = 0) {
        AnyPart* known = uid == 0 ? ours<Part> : find(uid, &ours<Part>);
        if (!known) known = &keep(uid, &ours<Part>, &make<Part>);
        return static_cast<Held<Part>*>(known)->value;
    }
    // Everybody's, as far as somebody has asked for it.
    template <class Part>
    static std::vector<Part*> partsOfAll() {
        std::vector<Part*> parts;
        for (AnyPart* part : findAll(&ours<Part>)) parts.push_back(&static_cast<Held<Part>*>(part)->value);
        return parts;
    }

    // Ours go, and those of all others: another server knows others by the same ids. Whoever still holds one
    // may read it until his scene has ended.
    static void leave();
    static void forget(int uid);  // one of the others, as a newer save of his comes

    // For an answer that means nothing once he has left.
    template <class Call>
    static auto whileHere(Call call) {
        return [call = std::move(call), stay = stays](const auto&... values) {
            if (stay == stays) call(values...);
        };
    }

private:
    template <class Value>
    friend class PlayerValue;
    class All;
    struct AnyPart {
        virtual ~AnyPart() = default;
    };
    template <class Value>
    struct Held : AnyPart {
        template <class... First>
        explicit Held(const First&... first) : value(first...) {}
        Value value;
    };

    static AnyPart* find(int uid, AnyPart** place);
    static std::vector<AnyPart*> findAll(AnyPart** place);
    static AnyPart& keep(int uid, AnyPart** place, std::unique_ptr<AnyPart> (*make)());
    static AnyPart& keep(int uid, AnyPart** place, std::unique_ptr<AnyPart> part);
    template <class Part>
    static std::unique_ptr<AnyPart> make() {
        return std::make_unique<Held<Part>>();
    }

    template <class Part>
    static inline AnyPart* ours = nullptr;  // so that battles read attributes without a search
    static inline int stays = 0;
};
