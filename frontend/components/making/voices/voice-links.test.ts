/*
 * Checks how characters are grouped by voice id and which provider an unlink names, including
 * padded ids, one id under both providers and a character without voices.
 */
import { expect, test } from 'vitest'
import type { Character } from '@/frontend/lib/records/entity-records'
import { charactersByVoiceId, providerToUnlink } from './voice-links'

/**
 * The cast allows a character with just these three fields.
 */
const speaker = (name: string, voice_id?: string, kling_voice_id?: string) =>
  ({ name, voice_id, kling_voice_id }) as Character

test('a character is listed once under each of their voices, and loses only the one that is unlinked', () => {
  const [ada, bo, cleo] = [speaker('Ada', ' deep ', 'k-1'), speaker('Bo', 'k-1', 'k-1'), speaker('Cleo')]
  expect([...charactersByVoiceId([ada, bo, cleo])]).toEqual([
    ['deep', [ada]],
    ['k-1', [ada, bo]],
  ])
  expect([providerToUnlink(ada, 'deep'), providerToUnlink(ada, 'k-1'), providerToUnlink(bo, 'k-1')]).toEqual([
    'minimax',
    'kling',
    undefined,
  ])
})
