/*
 * Describes the music part of the audio form: a required description, an optional reference song
 * and the quality of the file. All three blocks hang on the same model test. The quality fields
 * come from builders shared with speech, which are handed the values that music allows and the
 * hints to show.
 */
import { text } from '@/frontend/lib/language/text'
import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import { musicQualities } from '@/frontend/lib/making/generation-settings/sound-quality'
import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import { MUSIC_MODEL } from '@/frontend/lib/making/models/audio-models'
import { referenceSong } from '@/frontend/lib/making/pick-targets/all-targets'
import { type FieldBlock, single } from './generation-field'
import { bitrateField, formatField, sampleRateField } from './sound-quality-fields'

type AudioBlock = FieldBlock<AudioSettingsStore>

/**
 * Speech and music share one settings store, so the model is what tells their forms apart.
 */
const isMusic = ({ model }: AudioGenerationSettings) => model === MUSIC_MODEL

/** For forms without a place of their own for style and mood. */
export const musicDescription: AudioBlock = single({
  key: 'music-description',
  section: 'controls',
  shows: isMusic,
  label: text('Music Description'),
  hint: text('A description of the music, specifying style, mood, and scenario (10-300 characters).'),
  isRequired: true,
  control: {
    kind: 'words',
    isLong: true,
    placeholder: text('Indie folk, melancholic, introspective, longing, solitary walk, coffee shop'),
    maxLength: 300,
    counter: '{0}/{1}',
    setting: 'musicPrompt',
  },
})

/**
 * Sits among the media and is marked advanced, unlike the description, which is required and stays
 * in plain sight.
 */
export const musicReference: AudioBlock = single({
  key: 'music-reference',
  section: 'media',
  isAdvanced: true,
  shows: isMusic,
  label: text('Reference Song'),
  hint: text('Optional URL to guide music style.'),
  control: { kind: 'media', target: referenceSong, size: 'sm' },
})

/**
 * `musicQualities` decides which values are offered and which bitrate and sample rate are marked
 * as default. The defaults in these hints are written out as text, so a change there has to be
 * repeated here: 256000 is the option labelled 256 kbps, and 44100 is 44.1 kHz.
 */
export const musicQuality: AudioBlock = {
  key: 'music-quality',
  section: 'controls',
  isAdvanced: true,
  shows: isMusic,
  fields: [
    bitrateField(musicQualities, text('Bitrate for the generated music (default: 256000).')),
    sampleRateField(musicQualities, text('Sample rate for the generated music in Hz (default: 44100).')),
    formatField(musicQualities, text('Format'), text('Audio format for the generated music (default: mp3).')),
  ],
}
