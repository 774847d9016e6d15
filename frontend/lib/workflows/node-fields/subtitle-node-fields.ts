/*
 * Describes the settings of the subtitles model as two lists: the first covers preset, language,
 * subtitle source and billing, the second overrides parts of the preset's look. Both are hidden
 * for other models. They are bare fields, so whoever uses them has to put them into a block.
 */
import { text } from '@/frontend/lib/language/text'
import type { FieldOption } from '@/frontend/lib/making/generation-fields/generation-field'
import {
  SUBTITLE_EMPHASIS_OPTIONS,
  SUBTITLE_POSITION_OPTIONS,
  SUBTITLE_PRESET_OPTIONS,
  SUBTITLE_RESOLUTION_TIER_OPTIONS,
} from '@/frontend/lib/making/generation-fields/shared-options'
import { SUBTITLES_MODEL } from '@/frontend/lib/making/models/video-tools'
import { choice, type NodeField, number, shownFor, words } from './node-field'

const isSubtitles = (model: string) => model === SUBTITLES_MODEL

/**
 * The tier always reads as something, with '1080_or_below' as its fallback. The source duration
 * has no usual value, so an unknown length shows as an empty box and not as 0. Its step of 1 makes
 * it whole on reading: a typed '12,7' is stored as '12.7' and shown as '12'.
 */
export const subtitleFields = shownFor(
  isSubtitles,
  {
    key: 'preset',
    label: text('Preset'),
    hint: text('Subtitle style preset.'),
    control: choice('veedPreset', SUBTITLE_PRESET_OPTIONS, 'glass'),
  },
  {
    key: 'language',
    label: text('Language'),
    hint: text('Optional language code (for example: en-US). Leave empty to auto-detect.'),
    control: words('veedLanguage', 'en-US'),
  },
  {
    key: 'srt-file',
    label: text('SRT file URL'),
    hint: text('Optional .srt URL. Ignored when SRT content is provided.'),
    control: words('veedSrtFileUrl', 'https://example.com/subtitles.srt'),
  },
  {
    key: 'srt-content',
    label: text('SRT content'),
    hint: text('Optional raw SRT subtitle text.'),
    control: words('veedSrtContent', '1\n00:00:00,000 --> 00:00:02,500\nHello world', true),
  },
  {
    key: 'resolution-tier',
    label: text('Resolution tier'),
    hint: text('Used for billing: above 1080p adds a 2x multiplier.'),
    control: choice('veedResolutionTier', SUBTITLE_RESOLUTION_TIER_OPTIONS, '1080_or_below'),
  },
  {
    key: 'source-length',
    label: text('Source duration (seconds)'),
    hint: text('Used for billing and estimate (minimum billed duration is 60 seconds).'),
    control: number('veedSourceDurationSeconds', { min: 0, step: 1, placeholder: text('Optional') }),
  },
)

/** An empty text leaves it to the preset. */
const override = (name: string, options: readonly FieldOption<string>[]) =>
  choice(
    name,
    options.map((option) => (option.value === 'default' ? { ...option, value: '' } : option)),
    '',
  )

/**
 * `part` is spliced into both the keys and the stored names: 'Baseline' gives `veedBaselineFont`,
 * `veedBaselineWeight` and `veedBaselineColor`. Changing its spelling would cut nodes off from
 * what they have stored.
 */
const textFields = (part: 'Baseline' | 'Highlighted', labels: string[], color: string): NodeField[] => {
  // Labels are taken by position: font, weight, color. The type doesn't demand three of them, so a
  // shorter list compiles and leaves the remaining fields with the fallback label.
  const [font = '', weight = '', colour = ''] = labels
  return [
    {
      key: `${part}-font`,
      label: font,
      hint: text('Optional Google Font name.'),
      control: words(`veed${part}Font`, 'Inter'),
    },
    {
      key: `${part}-weight`,
      label: weight,
      hint: text('Optional weight 100-900.'),
      control: number(`veed${part}Weight`, { min: 100, max: 900, step: 100, placeholder: text('Default') }),
    },
    {
      key: `${part}-color`,
      label: colour,
      hint: text('Optional hex color.'),
      control: words(`veed${part}Color`, color),
    },
  ]
}

/**
 * The two hex colors are placeholders only and are never written, so an untouched color field
 * stores nothing. As in the first list, `shownFor` replaces any `shows` that a field brings along.
 */
export const furtherSubtitleFields = shownFor(
  isSubtitles,
  {
    key: 'position',
    label: text('Position'),
    hint: text('Optional subtitle vertical position override.'),
    control: override('veedPosition', SUBTITLE_POSITION_OPTIONS),
  },
  {
    key: 'shadow',
    label: text('Shadow'),
    hint: text('Optional subtitle shadow override.'),
    control: override('veedShadow', SUBTITLE_EMPHASIS_OPTIONS),
  },
  ...textFields(
    'Baseline',
    [text('Baseline font'), text('Baseline weight'), text('Baseline color')],
    '#FFFFFF',
  ),
  ...textFields(
    'Highlighted',
    [text('Highlighted font'), text('Highlighted weight'), text('Highlighted color')],
    '#FFD400',
  ),
)
