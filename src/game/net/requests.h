#pragma once
#include <utility>

#include "game/core/PanelMng.h"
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
    if (OnceRequests::isOne(name)) {
        return OnceRequests::Instance().ask(NetMng::address("", name, parameters), {},
                                            reading(std::move(success)), std::move(failure));
    }
    NetMng::Instance().HttpSendUrl(NetMng::address(ServerUrl(), name, parameters),
                                   reading(std::move(success)), std::move(failure));
}

template <class Record>
void ServerMng::ask(Cover cover, std::string_view name, const NetMng::Parameters& parameters,
                    Take<Record> done, Take<Record> refused) {
    const auto uncover = [cover] {
        if (cover == Covered) PanelMng::HideLoading();
    };
    const auto take = [=](const Record& reply) {
        uncover();
        const Take<Record>& call = reply.isFine() ? done : refused;
        if (call) call(reply);
    };
    if (cover == Covered) PanelMng::ShowLoadinguiPanel();
    pass<Record>(name, parameters, {this, take}, {this, uncover});
}
