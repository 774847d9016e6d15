/*
 * Offers ready-made directions for the voice, music and sound of a clip, and writes the chosen
 * ones into its notes, a plain text with labelled lines. Both functions return new notes and keep
 * one rule from two sides: notes that ask for no voices hold no spoken words. Whichever was set
 * last wins and removes the other's line.
 */
import { text } from '@/frontend/lib/language/text'
import { type AudioDirectionLabel, readLabeledLine, writeLabeledLine } from './audio-direction'

/**
 * Serves both as a preset and as the mark of a silent clip. Notes that hold an earlier wording
 * would no longer be recognised as silent if this text changed.
 */
const NO_VOICES = 'No speech, dialogue, singing, or voiceover.'

interface AudioPresets {
  /**
   * Names the line of the notes that a preset replaces. Lines are found by this exact word, so it
   * has to stay apart from the `label` below.
   */
  line: AudioDirectionLabel
  label: string
  /** The `words` are what the line then says: English, as prompts are. */
  presets: readonly { label: string; words: string }[]
}

/**
 * The words of a preset have to stay on one line: after a line break, the rest would count as a
 * free line, and the next choice would leave it behind.
 */
export const AUDIO_DIRECTION_PRESETS: readonly AudioPresets[] = [
  {
    line: 'Voice',
    label: text('Voice style'),
    presets: [
      { label: text('No voices'), words: NO_VOICES },
      {
        label: text('Warm narrator'),
        words: 'Warm, calm off-screen narrator. Speak only the supplied spoken words.',
      },
      {
        label: text('Storyteller'),
        words:
          'Expressive off-screen storyteller with a gentle, playful delivery. Speak only the supplied spoken words.',
      },
      {
        label: text('Documentary'),
        words: 'Clear, measured off-screen documentary narrator. Speak only the supplied spoken words.',
      },
      {
        label: text('Character dialogue'),
        words:
          'Natural on-screen character dialogue, synchronized to the speaker. Speak only the supplied spoken words.',
      },
    ],
  },
  {
    line: 'Music',
    label: text('Music style'),
    presets: [
      { label: text('No music'), words: 'No background music or score.' },
      {
        label: text('Whimsical'),
        words: 'Light, whimsical instrumental score with pizzicato strings and soft woodwinds.',
      },
      {
        label: text('Cinematic'),
        words: 'Cinematic orchestral instrumental score that follows the action.',
      },
      {
        label: text('Suspense'),
        words: 'Restrained, tense instrumental score with low pulses and subtle strings.',
      },
      {
        label: text('Ambient'),
        words: 'Soft atmospheric instrumental pads with a slow, spacious feel.',
      },
      {
        label: text('Lo-fi'),
        words: 'Relaxed lo-fi instrumental beat, soft keys and warm textures.',
      },
      {
        label: text('Acoustic'),
        words: 'Gentle acoustic instrumental music with a warm, intimate feel.',
      },
    ],
  },
  {
    line: 'Sound',
    label: text('Ambience & effects'),
    presets: [
      {
        label: text('Natural ambience'),
        words: 'Natural environmental ambience and room tone matching the scene.',
      },
      {
        label: text('Action & foley'),
        words: 'Detailed, synchronized action sounds and foley matching visible movement.',
      },
      {
        label: text('Cartoon'),
        words: 'Playful, synchronized cartoon sound effects that support the action.',
      },
      {
        label: text('Quiet background'),
        words: 'Minimal, quiet background sound. Keep any speech clear and in front.',
      },
    ],
  },
]

/** A clip without voices has no words to speak. */
export function chooseAudioPreset(notes: string, line: AudioDirectionLabel, words: string): string {
  // The old line with this label is dropped and the new one goes to the end, so choosing twice
  // still leaves one line.
  const changed = writeLabeledLine(notes, line, words)
  // Only the preset without voices clears the words: 'Rain.' with a line of spoken words keeps
  // 'Rain.' and gets the silent voice line. A narrator leaves the words in place.
  return line === 'Voice' && words === NO_VOICES ? writeLabeledLine(changed, 'Spoken words', '') : changed
}

export function writeSpokenWords(notes: string, words: string): string {
  // Clearing the words leaves a silent voice line alone; only real words contradict it. Any other
  // voice stays in both cases.
  const isSilent = words !== '' && readLabeledLine(notes, 'Voice') === NO_VOICES
  const others = isSilent ? writeLabeledLine(notes, 'Voice', '') : notes
  // An empty text has to skip JSON.stringify, which would turn it into a pair of quotes: that
  // isn't blank, so the line would stay instead of going away.
  return writeLabeledLine(others, 'Spoken words', words && JSON.stringify(words))
}
