/*
 * Keeps one voice for the whole page in module state, so that every component using the hook sees
 * the same. It is read from the device on first need, and a change is stored and then told to all
 * readers.
 */
import { useSyncExternalStore } from 'react'
import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'
import {
  type CharacterVoice,
  DEFAULT_CHARACTER_VOICE,
  isCharacterVoice,
} from '@/frontend/lib/worlds/entity-forms/character-voice'

const voiceKey = 'ravoRealtimeVoice'

/**
 * An unknown name, stored or newly set, becomes the default voice.
 */
const voiceOr = (name: string | null) =>
  isCharacterVoice(name) ? (name as CharacterVoice) : DEFAULT_CHARACTER_VOICE

let voice: CharacterVoice | undefined
const readers = new Set<() => void>()

/**
 * The device is asked once, and later calls return the kept value.
 */
const readVoice = () => (voice ??= voiceOr(readLocalStorage(voiceKey)))

function follow(update: () => void) {
  readers.add(update)
  return () => readers.delete(update)
}

function setRavoRealtimeVoice(name: string) {
  voice = voiceOr(name)
  writeLocalStorage(voiceKey, voice)
  for (const update of readers) update()
}

/** How the assistant speaks on this device. */
export function useAgent() {
  return { ravoRealtimeVoice: useSyncExternalStore(follow, readVoice), setRavoRealtimeVoice }
}
