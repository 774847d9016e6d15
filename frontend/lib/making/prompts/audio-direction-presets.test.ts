/*
 * Checks that spoken words and the preset without voices each take the other's line away, while a
 * free line stays.
 */
import { expect, test } from 'vitest'
import { decodeSpokenWords, readLabeledLine } from './audio-direction'
import { chooseAudioPreset, writeSpokenWords } from './audio-direction-presets'

/**
 * Has to equal the preset's words exactly, since the whole voice line is compared with them.
 */
const silence = 'No speech, dialogue, singing, or voiceover.'

test('words to speak and a clip without voices exclude each other', () => {
  const spoken = writeSpokenWords(`Rain.\nVoice: ${silence}`, 'Two\n"lines"')
  // JSON escapes the line break and the quotes, which keeps the words on one line.
  expect(spoken).toBe('Rain.\nSpoken words: "Two\\n\\"lines\\""')
  expect(decodeSpokenWords(readLabeledLine(spoken, 'Spoken words'))).toBe('Two\n"lines"')
  expect(chooseAudioPreset(spoken, 'Voice', silence)).toBe(`Rain.\nVoice: ${silence}`)
  expect(writeSpokenWords(spoken, '')).toBe('Rain.')
})
