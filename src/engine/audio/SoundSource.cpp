/*
 * Plays a clip on a mixer channel borrowed from Sounds. The channel number kept here may be out of
 * date, since a finished sound frees its channel for other sources; so the controls go through
 * hasChannel() before they touch the mixer.
 */
#include "engine/audio/SoundSource.h"

#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>

#include "engine/object/ComponentType.h"

COMPONENT(SoundSource);

void SoundSource::setClip(SoundClip newClip) {
    stop();
    sound = std::move(newClip);
}

void SoundSource::play() {
    stop();
    if (!sound) return;
    channel = Sounds::current().takeChannel(*this);
    if (channel < 0) return;
    applyVolume();  // before the first sample
    sound->play(channel, loops);
}

bool SoundSource::hasChannel() const { return channel >= 0 && Sounds::current().plays(channel, *this); }
bool SoundSource::isPlaying() const { return hasChannel() && !Mix_Paused(channel); }

void SoundSource::pause() {
    if (hasChannel()) Mix_Pause(channel);
}

void SoundSource::resume() {
    if (hasChannel()) Mix_Resume(channel);
}

void SoundSource::stop() {
    if (hasChannel()) Mix_HaltChannel(channel);
    channel = -1;
}

void SoundSource::setVolume(float share) {
    // std::clamp would let NaN through, so whatever isn't finite becomes silence.
    loudness = std::isfinite(share) ? std::clamp(share, 0.0f, 1.0f) : 0.0f;
    if (hasChannel()) applyVolume();
}

void SoundSource::setMute(bool isOn) {
    isMute = isOn;
    if (hasChannel()) applyVolume();
}

void SoundSource::applyVolume() const {
    // Scales the share to the mixer's whole steps: 0.3 of 128 is 38.4 and gives 38.
    Mix_Volume(channel, isMute ? 0 : static_cast<int>(std::lround(loudness * MIX_MAX_VOLUME)));
}
