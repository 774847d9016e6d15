/*
 * Describes the speech part of the audio form: how the voice sounds, which language to favour,
 * what extras to return and the quality of the file. Each block is shown by the same model test
 * and marked as advanced. Most controls are tied straight to a setting. Pitch rounds what it is
 * given, and the bitrate, sample rate and format come from builders shared with music.
 */
import { text } from '@/frontend/lib/language/text'
import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import { speechQualities } from '@/frontend/lib/making/generation-settings/sound-quality'
import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import { SPEECH_MODEL } from '@/frontend/lib/making/models/audio-models'
import { type FieldBlock, type FieldOption, single } from './generation-field'
import { asWritten } from './shared-options'
import { bitrateField, formatField, sampleRateField } from './sound-quality-fields'

type AudioBlock = FieldBlock<AudioSettingsStore>

const isSpeech = ({ model }: AudioGenerationSettings) => model === SPEECH_MODEL

/**
 * The three sliders differ in grain: pitch moves by whole semitones, speed by tenths and volume by
 * hundredths. Volume is the one marked `isFine`, having 1000 steps between 0 and 10.
 */
export const speechDelivery: AudioBlock = {
  key: 'speech-voice-settings',
  section: 'voice',
  isAdvanced: true,
  shows: isSpeech,
  fields: [
    {
      key: 'speech-pitch',
      label: text('Pitch'),
      hint: text('Semitone offset (-12 to +12).'),
      control: {
        kind: 'slider',
        min: -12,
        max: 12,
        step: 1,
        suffix: text('st'),
        read: ({ pitch }) => pitch,
        // Keeps the pitch a whole number by cutting towards zero, so 3.7 becomes 3 and -3.7
        // becomes -3.
        write: ({ updatePitch }, pitch) => updatePitch(Math.trunc(pitch)),
      },
    },
    {
      key: 'speech-speed',
      label: text('Speed'),
      hint: text('Speaking speed (0.5 to 2.0).'),
      control: {
        kind: 'slider',
        min: 0.5,
        max: 2,
        step: 0.1,
        suffix: 'x',
        setting: 'speed',
      },
    },
    {
      key: 'speech-volume',
      label: text('Volume'),
      hint: text('Relative loudness. 1.0 is default MiniMax gain (0-10).'),
      control: {
        kind: 'slider',
        min: 0,
        max: 10,
        step: 0.01,
        isFine: true,
        setting: 'volume',
      },
    },
  ],
}

// prettier-ignore
const languages = [
  'Arabic', 'Russian', 'Spanish', 'French', 'Portuguese', 'German', 'Turkish', 'Dutch', 'Ukrainian', 'Vietnamese',
  'Indonesian', 'Japanese', 'Italian', 'Korean', 'Thai', 'Polish', 'Romanian', 'Greek', 'Czech', 'Finnish', 'Hindi',
  'Bulgarian', 'Danish', 'Hebrew', 'Malay', 'Slovak', 'Swedish', 'Croatian', 'Hungarian', 'Norwegian', 'Slovenian',
  'Catalan', 'Nynorsk', 'Afrikaans',
]

/**
 * Automatic is the value `false` and not a word, so code that reads this setting has to expect
 * both. It stands first, which makes it the choice that replaces a stored language no longer
 * offered. English and Chinese are put ahead of the long list and left out of it, so neither
 * appears twice. Cantonese is written by hand because its value, `Chinese,Yue`, differs from its
 * label.
 */
export const LANGUAGE_BOOST_OPTIONS: readonly FieldOption<string | false>[] = [
  { value: false, label: text('Automatic (default)') },
  ...asWritten(['English', 'Chinese']),
  { value: 'Chinese,Yue', label: 'Chinese (Cantonese)', isName: true },
  ...asWritten(languages),
]

/**
 * Tied straight to `languageBoost`, so `withShownChoices` looks after it: a stored language
 * missing from the options is replaced by `false`.
 */
export const languageBoost: AudioBlock = single({
  key: 'speech-language-boost',
  section: 'voice',
  isAdvanced: true,
  shows: isSpeech,
  label: text('Language Boost'),
  hint: text('Enhance recognition of specified languages and dialects.'),
  control: {
    kind: 'choice',
    options: LANGUAGE_BOOST_OPTIONS,
    setting: 'languageBoost',
  },
})

/**
 * Asks for sentence timings as data beside the speech. It is a setting apart from the subtitles
 * that are burned into a video.
 */
export const speechSubtitles: AudioBlock = single({
  key: 'speech-subtitles',
  section: 'voice',
  isAdvanced: true,
  shows: isSpeech,
  label: text('Subtitles'),
  hint: text('Return sentence timestamp metadata when supported.'),
  control: {
    kind: 'switch',
    label: text('Enable subtitle metadata'),
    setting: 'subtitleEnable',
  },
})

/**
 * Concerns how numbers in English text are read aloud, and is independent of the language chosen
 * above.
 */
export const englishNormalization: AudioBlock = single({
  key: 'speech-english-normalization',
  section: 'voice',
  isAdvanced: true,
  shows: isSpeech,
  label: text('English Normalization'),
  hint: text('Enable English text normalization to improve number reading performance.'),
  control: {
    kind: 'switch',
    label: text('Enable English normalization'),
    setting: 'englishNormalization',
  },
})

/**
 * Channels are the numbers 1 and 2 and are compared strictly, so a stored text `2` would count as
 * not offered and be replaced by 1. Bitrate and sample rate take their options from
 * `speechQualities`, with the usual ones marked. The bitrate stays in view for other formats too,
 * which is why its hint says that only MP3 uses it.
 */
export const speechQuality: AudioBlock = {
  key: 'speech-audio-quality',
  section: 'controls',
  isAdvanced: true,
  shows: isSpeech,
  fields: [
    bitrateField(
      speechQualities,
      text('MP3 bitrate in bits per second. Only used when audio format is MP3.'),
    ),
    {
      key: 'speech-channels',
      label: text('Channels'),
      hint: text('Audio channel configuration.'),
      control: {
        kind: 'choice',
        options: [
          { value: 1, label: text('Mono (1 channel)') },
          { value: 2, label: text('Stereo (2 channels)') },
        ],
        setting: 'channel',
      },
    },
    sampleRateField(speechQualities, text('Audio sample rate in Hz.')),
  ],
}

/**
 * Kept as a block of its own, so the format can be placed apart from the other quality fields. The
 * formats offered are those that `speechQualities` allows and the shared list knows.
 */
export const speechFormat: AudioBlock = {
  key: 'speech-audio-format',
  section: 'controls',
  isAdvanced: true,
  shows: isSpeech,
  fields: [
    formatField(speechQualities, text('Audio Format'), text('Choose the generated audio file format.')),
  ],
}
