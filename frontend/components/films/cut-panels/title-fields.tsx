/*
 * Edits the words, type, place and fades of one title. Stored values are filled up with defaults
 * for display, and each control sends only what it changed to the editor store, under the id of
 * the clip. The words and the place are left to TitleText and TitlePlace, which write to the store
 * themselves. Two helpers keep odd values out: one gives the colour input a form it can show, the
 * other turns a typed size into a whole number within its range. A locked clip disables every
 * control here.
 */
import { CompactSelect } from '@/frontend/components/ui/compact-select'
import type { TextClipStyle } from '@/frontend/lib/films/cut-document/cut-types'
import { defaultTextStyle } from '@/frontend/lib/films/cut-document/text-clips'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { DISPLAY_FONT_OPTIONS } from '@/frontend/lib/styling/display-font-options'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteOr } from '@/frontend/lib/values/document-values'
import { useCutEditRun } from './cut-edit-run'
import type { InspectedClip } from './inspected-clip'
import { LiveNumber } from './number-fields'
import { Named } from './panel-section'
import { TitlePlace } from './title-place'
import { TitleText } from './title-text'

/**
 * The value of a font is also its family name, so it is given twice: once to be stored, once so
 * that an option can be shown in its own type.
 */
const fonts = DISPLAY_FONT_OPTIONS.map(({ label, value }) => ({ label, value, fontFamily: value }))
/**
 * The select works with strings, so weights are text here. The stored weight goes through String
 * on its way in and through Number on its way back.
 */
const weights = [400, 500, 600, 700, 800, 900].map(String).map((value) => ({ value, label: value }))
const alignments = [
  { value: 'left', label: text('Left') },
  { value: 'center', label: text('Center') },
  { value: 'right', label: text('Right') },
]

/** A colour field knows only the long form. */
export function normalizeHexColor(color: string): string {
  // Names and forms such as rgb(…) cannot be shown by a colour input, so they appear as white. The
  // stored colour stays as it is until somebody picks another.
  if (!color.startsWith('#')) return '#ffffff'
  if (color.length === 7) return color
  // The short form has each digit doubled: in #1af the pattern matches 1, a and f but not the
  // hash, which gives #11aaff. Every other length, such as nine characters with an alpha part,
  // becomes white.
  return color.length === 4 ? color.replace(/[^#]/g, '$&$&') : '#ffffff'
}

/** Whole sizes from 10 to 180; what is no size counts as the usual one. */
export const typedFontSize = (typed: number) =>
  clamp(Math.trunc(finiteOr(typed, 0)) || defaultTextStyle.fontSize, 10, 180)

/** What a title says, and how it looks. */
export function TitleFields({ clip, isLocked }: InspectedClip) {
  const copy = useStudioCopy()
  // While somebody drags in the colour picker, a change arrives for every step. All of them go
  // through this one run, which is told by the handlers in begins where a new one starts.
  const color = useCutEditRun()
  const { setClipTextStyle, setClipTextFade } = readCutEditor()
  // A clip without text gives empty content and no animation. The spreads below accept undefined,
  // so neither needs a check.
  const { content = '', animation } = clip.text ?? {}
  // Stored entries win over the defaults. An entry that is present but undefined wins as well,
  // since a spread copies it.
  const style = { ...defaultTextStyle, ...clip.text?.style }
  // Passes on only the entries that differ, not the merged style, so defaults that are merely
  // shown are not written into the clip.
  const change = (changes: Partial<TextClipStyle>) => setClipTextStyle(clip.id, changes)
  // The store takes both fades in one call. Each field therefore sends its new value together with
  // the other one as it is now, or changing one would lose the other.
  const { fadeIn, fadeOut } = { fadeIn: 0, fadeOut: 0, ...animation }
  // Shared by both fade fields. Neither fade can be set longer than the clip itself, and a step is
  // a twentieth of a second.
  const fade = { min: 0, max: clip.duration, step: 0.05, disabled: isLocked }
  return (
    <>
      <Named name={copy('Text')}>
        <TitleText
          clipId={clip.id}
          label={copy('Text clip content')}
          content={content}
          rows={3}
          removesEmpty
          disabled={isLocked}
        />
      </Named>
      <Named name={copy('Font')}>
        <CompactSelect
          label={copy('Font')}
          value={
            fonts.some(({ value }) => value === style.fontFamily)
              ? style.fontFamily
              : defaultTextStyle.fontFamily
          }
          options={fonts}
          disabled={isLocked}
          onChange={(fontFamily) => change({ fontFamily })}
        />
      </Named>
      <div className="grid grid-cols-2 gap-3">
        <LiveNumber
          label={copy('Font Size')}
          value={style.fontSize}
          min={10}
          max={180}
          step={1}
          disabled={isLocked}
          onChange={(typed) => change({ fontSize: typedFontSize(typed) })}
        />
        <Named name={copy('Weight')}>
          <CompactSelect
            label={copy('Weight')}
            value={String(style.fontWeight)}
            options={weights}
            disabled={isLocked}
            onChange={(weight) => change({ fontWeight: Number(weight) })}
          />
        </Named>
        <Named name={copy('Color')}>
          <input
            type="color"
            aria-label={copy('Color')}
            value={normalizeHexColor(style.color)}
            disabled={isLocked}
            {...color.begins}
            onChange={({ target }) => color.edit(() => change({ color: target.value }))}
            className="h-8 w-full cursor-pointer rounded-control bg-ink/8 p-1 disabled:opacity-50"
          />
        </Named>
        <Named name={copy('Align')}>
          <CompactSelect
            label={copy('Align')}
            value={style.align}
            options={alignments.map(({ value, label }) => ({ value, label: copy(label) }))}
            disabled={isLocked}
            onChange={(align) => change({ align: align as TextClipStyle['align'] })}
          />
        </Named>
      </div>
      <TitlePlace clip={clip} disabled={isLocked} />
      <div className="grid grid-cols-2 gap-3">
        <LiveNumber
          label={copy('Fade In (s)')}
          value={fadeIn}
          {...fade}
          onChange={(value) => setClipTextFade(clip.id, value, fadeOut)}
        />
        <LiveNumber
          label={copy('Fade Out (s)')}
          value={fadeOut}
          {...fade}
          onChange={(value) => setClipTextFade(clip.id, fadeIn, value)}
        />
      </div>
    </>
  )
}
