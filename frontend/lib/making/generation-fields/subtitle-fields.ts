/*
 * Builds the form block that collects subtitle settings, shown for a single model. Small helpers
 * turn the name of a setting into a control, and the list of fields at the end puts them together
 * in display order. Text and choice controls only name their setting, while number controls bring
 * their own read and write, which go through updateVeedSubtitlesSettings. A number that is not set
 * is stored as 0 and shown as an empty field, so reading and writing must agree on that.
 */
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { SUBTITLES_MODEL } from '@/frontend/lib/making/models/video-tools'
import { typedWhole } from '@/frontend/lib/values/typed-numbers'
import type { FieldBlock, SettingField } from './generation-field'
import {
  SUBTITLE_EMPHASIS_OPTIONS,
  SUBTITLE_POSITION_OPTIONS,
  SUBTITLE_PRESET_OPTIONS,
  SUBTITLE_RESOLUTION_TIER_OPTIONS,
} from './shared-options'

type SubtitleField = SettingField<VideoSettingsStore>

/**
 * The two halves of a subtitle's look. The template types below build setting names from them, so
 * these words must match the spelling inside the settings themselves.
 */
type Style = 'Baseline' | 'Highlighted'

/**
 * Keeps the text helper to settings that hold text, so a wrong name fails at type checking. The
 * two templates stand for four names: veedBaselineFont, veedHighlightedFont, veedBaselineColor and
 * veedHighlightedColor.
 */
type TextSetting =
  | 'veedLanguage'
  | 'veedSrtFileUrl'
  | 'veedSrtContent'
  | `veed${Style}Font`
  | `veed${Style}Color`

/**
 * Binds a text control to its setting by name alone, without a read or write of its own.
 * Placeholders are sample values such as en-US and do not pass through text(), unlike labels and
 * hints. Only the SRT content asks for the long form, since its sample already spans several
 * lines.
 */
const words = (setting: TextSetting, placeholder: string, isLong = false): SubtitleField['control'] => ({
  kind: 'words',
  isLong,
  placeholder,
  setting,
})

/** Overrides what the preset says; an empty text leaves it as it is. */
const override = (
  setting: 'veedPosition' | 'veedShadow',
  options: typeof SUBTITLE_POSITION_OPTIONS,
): SubtitleField['control'] => ({
  kind: 'choice',
  options: options.map((option) => (option.value === 'default' ? { ...option, value: '' } : option)),
  setting,
})

/**
 * The step does not bind what gets stored: a typed 350 is kept as 350, and the tests rely on that.
 */
const weight = (setting: `veed${Style}Weight`): SubtitleField['control'] => ({
  kind: 'number',
  min: 100,
  max: 900,
  step: 100,
  placeholder: text('Default'),
  // A weight of 0 means that none was chosen. It becomes an empty text, so the field shows its
  // placeholder instead of a 0 that lies below the minimum.
  read: (settings) => String(settings[setting] || ''),
  // The computed key lets one helper serve both weights. The second argument of typedWhole is what
  // an emptied field falls back to, and it has to be 0 because the read above turns 0 back into an
  // empty field.
  write: ({ updateVeedSubtitlesSettings }, typed) =>
    updateVeedSubtitlesSettings({ [setting]: typedWhole(typed, 0) }),
})

/**
 * These hints are shared by the baseline and highlighted fields, so that both halves of a pair
 * read the same.
 */
const fontHint = text('Optional Google Font name.')
const weightHint = text('Optional numeric weight (100-900).')
const colorHint = text('Optional hex color.')

/** For the studio that edits videos. */
export const subtitleOptions: FieldBlock<VideoSettingsStore> = {
  key: 'subtitles',
  section: 'controls',
  shows: ({ model }: VideoGenerationSettings) => model === SUBTITLES_MODEL,
  fields: [
    {
      key: 'preset',
      label: text('Preset'),
      hint: text('Subtitle visual style preset.'),
      isRequired: true,
      control: {
        kind: 'choice',
        options: SUBTITLE_PRESET_OPTIONS,
        setting: 'veedPreset',
      },
    },
    {
      key: 'language',
      label: text('Language'),
      hint: text('Optional language code (for example: en-US, fr-FR). Leave empty for auto-detect.'),
      control: words('veedLanguage', 'en-US'),
    },
    {
      key: 'srt-file',
      label: text('SRT file URL'),
      hint: text(
        'Optional URL to a .srt file. If SRT content is provided below, that content is used first.',
      ),
      control: words('veedSrtFileUrl', 'https://example.com/subtitles.srt'),
    },
    {
      key: 'srt-content',
      label: text('SRT content'),
      hint: text('Optional raw SRT text. When present, transcription is skipped.'),
      control: words('veedSrtContent', '1\n00:00:00,000 --> 00:00:02,500\nHello world', true),
    },
    {
      key: 'position',
      label: text('Position'),
      hint: text('Optional subtitle vertical placement override.'),
      control: override('veedPosition', SUBTITLE_POSITION_OPTIONS),
    },
    {
      key: 'shadow',
      label: text('Shadow'),
      hint: text('Optional subtitle shadow intensity override.'),
      control: override('veedShadow', SUBTITLE_EMPHASIS_OPTIONS),
    },
    {
      key: 'baseline-font',
      isHalf: true,
      label: text('Baseline font'),
      hint: fontHint,
      control: words('veedBaselineFont', 'Inter'),
    },
    {
      key: 'highlighted-font',
      isHalf: true,
      label: text('Highlighted font'),
      hint: fontHint,
      control: words('veedHighlightedFont', 'Inter'),
    },
    {
      key: 'baseline-weight',
      isHalf: true,
      label: text('Baseline weight'),
      hint: weightHint,
      control: weight('veedBaselineWeight'),
    },
    {
      key: 'highlighted-weight',
      isHalf: true,
      label: text('Highlighted weight'),
      hint: weightHint,
      control: weight('veedHighlightedWeight'),
    },
    {
      key: 'baseline-color',
      isHalf: true,
      label: text('Baseline color'),
      hint: colorHint,
      control: words('veedBaselineColor', '#FFFFFF'),
    },
    {
      key: 'highlighted-color',
      isHalf: true,
      label: text('Highlighted color'),
      hint: colorHint,
      control: words('veedHighlightedColor', '#FFD400'),
    },
    {
      key: 'resolution-tier',
      label: text('Resolution tier'),
      hint: text('Used for pricing: videos above 1080p are billed at 2x.'),
      control: {
        kind: 'choice',
        options: SUBTITLE_RESOLUTION_TIER_OPTIONS,
        setting: 'veedResolutionTier',
      },
    },
    {
      key: 'source-duration',
      label: text('Source duration (seconds)'),
      hint: text('Used for pricing estimate and billing. Minimum charged duration is 60 seconds.'),
      control: {
        kind: 'number',
        min: 0,
        step: 1,
        placeholder: text('Optional'),
        // As with the weights, 0 stands for a length that was not given and is shown as an empty
        // field.
        read: ({ veedSourceDurationSeconds }) => String(veedSourceDurationSeconds || ''),
        // Typed text becomes whole seconds and never goes below 0: 90.7 is stored as 90, and -5 as
        // 0, which then reads back as empty. The 60-second minimum named in the hint is not
        // applied here, so a typed 30 stays 30.
        write: ({ updateVeedSubtitlesSettings }, typed) =>
          updateVeedSubtitlesSettings({ veedSourceDurationSeconds: Math.max(0, typedWhole(typed, 0)) }),
      },
    },
  ],
}
