/*
 * Lays a bar over the top of the preview with the name of the shown source, the preview quality,
 * the output format and a crop button. Format and crop are read from the cut editor store through
 * hooks, so the bar redraws with them, while the handlers ask for the editor at the moment of the
 * change or click. The quality lives in a store of its own. Without a picture an empty span takes
 * the place of the name, which keeps the buttons at the right end of the row.
 */
import { Video, Crop, Gauge } from 'lucide-react'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { type PreviewQuality, usePreviewQualityStore } from '@/frontend/lib/films/cut-editor/preview-quality'
import { clipToCrop, type ShownPicture } from '@/frontend/lib/films/cut-editor/shown-picture'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { CutFormatSelect, isOwnFormat } from './cut-format-select'

/**
 * The labels can't be translated here, because copy comes from a hook and exists only during a
 * render. QualitySelect passes them through it.
 */
const qualities: { value: PreviewQuality; label: string }[] = [
  { value: 'auto', label: text('Auto') },
  { value: 'original', label: text('Original') },
]

const glassSelect =
  'h-7.5 w-auto rounded-full bg-glass px-3 text-ui-12 text-white backdrop-blur-md hover:bg-black/70 [&_svg]:size-3.5'

/** What is shown and how, on the picture while the pointer or the focus is there. */
export function PreviewControls({ picture }: { picture: ShownPicture | undefined }) {
  const copy = useStudioCopy()
  const format = useCutEditorStore((editor) => editor.projectFormat)
  // The selector's result serves twice: a falsy one disables the button, and otherwise it is what
  // cropClip receives.
  const croppable = useCutEditorStore(clipToCrop)
  // The current format as an entry of its own, passed on only if isOwnFormat accepts it. A format
  // named Wide of 1920 by 800 reads "Wide · 1920 × 800".
  const others = [{ format, label: `${format.name} · ${format.width} × ${format.height}` }]
  return (
    <div className="dark absolute inset-x-0 top-0 flex items-start justify-between gap-2 p-2.5 transition-opacity motion-reduce:transition-none [@media(hover:hover)]:not-group-hover/preview:not-group-has-focus-visible/preview:not-has-data-popup-open:opacity-0">
      {picture ? (
        <span className="flex h-7.5 min-w-0 items-center gap-1.5 rounded-full bg-glass px-3 text-ui-12 text-white backdrop-blur-md">
          <Video aria-hidden className="size-3.5 shrink-0" />
          <span className="truncate">{picture.media.sourceName || copy('Unknown Clip')}</span>
        </span>
      ) : (
        <span />
      )}
      <div className="flex shrink-0 gap-1.5">
        <QualitySelect picture={picture} />
        <CutFormatSelect
          label={copy('Output format')}
          format={format}
          others={isOwnFormat(format) ? others : []}
          className={glassSelect}
          onChange={(format) => readCutEditor().setProjectFormat(format)}
        />
        <StudioButton
          variant="glass"
          size="sm"
          className="text-ui-12"
          disabled={!croppable}
          onClick={() => readCutEditor().cropClip(croppable)}
        >
          <Crop aria-hidden className="size-3.5" />
          <span className="@max-md:sr-only">{copy('Crop')}</span>
        </StudioButton>
      </div>
    </div>
  )
}

/** A light copy of the shown video is still being made. */
function isPreparing({ clip, media: { type, metadata } }: ShownPicture): boolean {
  // With || an empty address on the clip's render still falls through to the one in the metadata.
  const hasCopy = Boolean(clip.render?.proxyUrl || metadata?.proxyUrl)
  // Any status ends the waiting, whatever it says. A video with neither a copy nor a status counts
  // as being prepared, an image doesn't.
  return type === 'video' && !hasCopy && !metadata?.preprocessingStatus
}

function QualitySelect({ picture }: { picture: ShownPicture | undefined }) {
  const copy = useStudioCopy()
  // The cast of the chosen value to PreviewQuality below holds because the items are built only
  // from qualities.
  const { quality, setQuality } = usePreviewQualityStore()
  const label = copy('Preview quality')
  return (
    <Select value={quality} onValueChange={(value) => setQuality(value as PreviewQuality)}>
      <SelectTrigger aria-label={label} title={label} className={glassSelect}>
        <span className="flex items-center gap-1.5">
          {quality === 'auto' && picture && isPreparing(picture) ? (
            <Spinner size="xs" />
          ) : (
            <Gauge aria-hidden />
          )}
          <SelectValue />
        </span>
      </SelectTrigger>
      <SelectContent>
        {qualities.map(({ value, label }) => (
          <SelectItem key={value} value={value}>
            {copy(label)}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}
