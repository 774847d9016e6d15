/*
 * Builds the bitrate, sample rate and format fields that speech and music have in common. The
 * caller passes the qualities its medium allows, and these become the options. Values are read
 * through `getSoundQuality` and not straight from the settings; as the fields name no `setting`,
 * `withShownChoices` leaves them alone and that function has to return an offered value.
 */
import { text } from '@/frontend/lib/language/text'
import { getSoundQuality, type SoundQualities } from '@/frontend/lib/making/generation-settings/sound-quality'
import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import type { FieldOption, SettingField } from './generation-field'
import { AUDIO_FORMAT_OPTIONS } from './shared-options'

type AudioField = SettingField<AudioSettingsStore>

/**
 * Labels are a text and the number to put in it, while the value stays in full units. With 256000
 * as the usual bitrate, 256000 is labelled `256 kbps (default)` and 128000 `128 kbps`; a rate of
 * 44100 reads `44.1 kHz`.
 */
const inThousands = (
  values: readonly number[],
  usual: number,
  [plain, marked]: [plain: string, marked: string],
): FieldOption<number>[] =>
  values.map((value) => ({ value, label: [value === usual ? marked : plain, value / 1000] }))

export const bitrateField = ({ bitrates, usual }: SoundQualities, hint: string): AudioField => ({
  key: 'bitrate',
  label: text('Bitrate'),
  hint,
  control: {
    kind: 'choice',
    options: inThousands(bitrates, usual.bitrate, [text('{0} kbps'), text('{0} kbps (default)')]),
    read: (settings) => getSoundQuality(settings).bitrate,
    write: ({ updateBitrate }, bitrate: number) => updateBitrate(bitrate),
  },
})

export const sampleRateField = ({ sampleRates, usual }: SoundQualities, hint: string): AudioField => ({
  key: 'sample-rate',
  label: text('Sample Rate'),
  hint,
  control: {
    kind: 'choice',
    options: inThousands(sampleRates, usual.sampleRate, [text('{0} kHz'), text('{0} kHz (default)')]),
    read: (settings) => getSoundQuality(settings).sampleRate,
    write: ({ updateSampleRate }, rate: number) => updateSampleRate(rate),
  },
})

/**
 * Takes its label from the caller, as speech and music name the field differently. Filtering keeps
 * the order of the shared list, whatever the order in `formats`.
 */
export const formatField = ({ formats }: SoundQualities, label: string, hint: string): AudioField => ({
  key: 'audio-format',
  label,
  hint,
  control: {
    kind: 'choice',
    options: AUDIO_FORMAT_OPTIONS.filter(({ value }) => formats.includes(value)),
    read: (settings) => getSoundQuality(settings).audioFormat,
    write: ({ updateAudioFormat }, format: string) => updateAudioFormat(format),
  },
})
