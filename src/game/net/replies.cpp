/*
 * Rewrites typed text byte by byte.
 */
#include "game/net/replies.h"

void PlayerName::take(std::string_view typed) {
    clear();
    for (const char letter : typed) {
        if (letter == '<') {
            append("‹");
        } else if (static_cast<unsigned char>(letter) >= ' ') {
            // Compared as unsigned, so UTF-8 bytes above 127 stay in.
            push_back(letter);
        }
    }
}
