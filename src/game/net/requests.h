/*
 * Sends a named request and turns its Json reply into a Record. pass chooses the way: what
 * protocol counts as happening once goes to OnceRequests, the rest straight to NetMng. ask builds
 * on pass: it puts up the cover, takes it away when the request ends, and sorts the outcome into
 * done, refused or failed.
 */
#pragma once
#include <utility>

#include "game/core/Util.h"
#include "game/core/names/protocol.h"
#include "game/core/names/tips/letters.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/OnceRequests.h"
#include "game/net/ServerMng.h"

// How ServerMng's sources ask: a reply becomes a record, and a cover ends with its request.

template <class Record>
NetMng::Reply reading(ServerMng::Success<Record> call) {
    return {noOwner, [call = std::move(call)](const Json& reply) { call(readRecord<Record>(reply)); }};
}

template <class Record>
void ServerMng::pass(std::string_view name, const NetMng::Parameters& parameters, Success<Record> success,
                     Failure failure) {
    if (protocol::happensOnce(name)) {
        Json note;  // for its booking
        for (const auto& [parameter, value] : parameters) note.set(parameter, value);
        return OnceRequests::Instance().ask(NetMng::address("", name, parameters), std::move(note),
                                            reading(std::move(success)), std::move(failure));
    }
    NetMng::Instance().HttpSendUrl(NetMng::address(ServerUrl(), name, parameters),
                                   reading(std::move(success)), std::move(failure));
}

template <class Record>
void ServerMng::ask(Cover cover, std::string_view name, const NetMng::Parameters& parameters,
                    Take<Record> done, Take<Record> refused, Failure failed) {
    const auto uncover = [cover] {
        if (cover == Covered) PanelMng::HideLoading();
    };
    const auto take = [=](const Record& reply) {
        uncover();
        // A refusal for which the caller gave no refused counts as a failure; a fine reply without
        // done just ends.
        const Take<Record>& call = reply.isFine() ? done : refused;
        if (call) return call(reply);
        if (!reply.isFine()) failed();
    };
    // What happens once goes again by itself.
    const bool isTold = cover == Covered && !failed && !protocol::happensOnce(name);
    const auto fail = [=] {
        uncover();
        failed();
        if (isTold) Util::ShowTip(tips::noConnection);
    };
    // Up before the request leaves: a reply during pass would otherwise hide the cover before it
    // was shown, and it would stay.
    if (cover == Covered) PanelMng::ShowLoadinguiPanel();
    pass<Record>(name, parameters, {this, take}, {this, fail});
}
