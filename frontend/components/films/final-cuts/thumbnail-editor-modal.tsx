/*
 * Lets the user crop a picture and lay a headline over it before it is used as a thumbnail. The
 * modal is open as long as it is given a picture, and the editor inside works on a copy of it. The
 * stage, the zoom, the format and the headline fields all feed their edits through one `change`
 * function into that copy, from which the preview is drawn. The caller hears of the result only on
 * confirmation.
 */
import { ImagePlus } from 'lucide-react'
import { type ReactNode, useEffect, useState } from 'react'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnsavedHere } from '@/frontend/components/ui/unsaved-here'
import type { ShareThumbnail } from '@/frontend/lib/films/sharing/share-form'
import {
  largestScale,
  smallestScale,
  THUMBNAIL_FORMATS,
  type ThumbnailFormat,
  thumbnailFormatOf,
  wholeCrop,
  zoomCrop,
} from '@/frontend/lib/films/sharing/thumbnail-crop'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ensureDisplayFontsLoaded } from '@/frontend/lib/styling/display-fonts'
import { HeadlineFields } from './headline-fields'
import { ThumbnailPicture } from './thumbnail-picture'
import { ThumbnailStage } from './thumbnail-stage'

interface ThumbnailEditorModalProps {
  /** What the editor begins with. Without it, it is closed. */
  selectedImage: ShareThumbnail | undefined
  /**
   * Called by the footer and also when the shell is closed; the edits are dropped without a word
   * to the caller.
   */
  onCancel: () => void
  /**
   * Gets the whole thumbnail, not just what was changed.
   */
  onConfirm: (thumbnail: ShareThumbnail) => void
}

/** Makes a thumbnail of a picture: a part of it, with a few words. */
export function ThumbnailEditorModal({ selectedImage, onCancel, onConfirm }: ThumbnailEditorModalProps) {
  const copy = useStudioCopy()
  // The editor exists only while there is a picture. It reads its start once, when it mounts, so
  // the caller has to pass undefined between two pictures for the second to begin afresh.
  return (
    <StudioModalShell
      isOpen={selectedImage !== undefined}
      onClose={onCancel}
      layout="dialog"
      fillDialogBody
      title={copy('Create thumbnail')}
      eyebrow={copy('YouTube · Publishing')}
      icon={<ImagePlus aria-hidden />}
      panelZClass={menuZIndex.nested}
      backdropZClass={menuZIndex.nested}
      shellClassName="max-h-[min(92dvh,920px)] max-w-[min(1380px,100vw-2rem)]"
    >
      {selectedImage && <ThumbnailEditor start={selectedImage} onCancel={onCancel} onConfirm={onConfirm} />}
    </StudioModalShell>
  )
}

function ThumbnailEditor({
  start,
  onCancel,
  onConfirm,
}: Omit<ThumbnailEditorModalProps, 'selectedImage'> & { start: ShareThumbnail }) {
  const copy = useStudioCopy()
  // The working copy. `start` stays untouched, to be compared with below.
  const [thumbnail, setThumbnail] = useState(start)
  const { crop, headline } = thumbnail
  // Merges one level deep: a new `crop` or `headline` replaces the old one entirely, so callers
  // must pass it complete, as the headline fields do by spreading the present headline first.
  // Building on `now` keeps changes that come in quick succession.
  const change = (changes: Partial<ShareThumbnail>) => setThumbnail((now) => ({ ...now, ...changes }))
  // The headline may use a display font, which has to be loaded to be seen in the preview. `void`
  // drops the promise, because an effect may return nothing but a cleanup function.
  useEffect(() => void ensureDisplayFontsLoaded(), [])
  // Unsaved work is told by identity: each change makes a new object, so even an edit that was
  // undone by hand still counts. Choosing a format starts a new crop from the format alone, which
  // discards the frame's place and zoom. The slider counts in percent while the crop holds a
  // factor: a scale of 1.25 shows as 125, and 125 / 100 goes back to `zoomCrop`.
  return (
    <>
      {thumbnail !== start && <UnsavedHere />}
      <div className="flex min-h-0 flex-1 flex-col overflow-y-auto lg:flex-row lg:overflow-hidden">
        <div className="flex min-w-0 flex-1 flex-col gap-4 p-5 lg:overflow-y-auto">
          <div className="flex flex-wrap items-end justify-between gap-4">
            <div>
              <h3 className="text-ui-13 font-medium">{copy('Crop image')}</h3>
              <p className="text-ui-12 text-ink-2">
                {copy('Drag the frame to choose what appears in the thumbnail.')}
              </p>
            </div>
            <FormatSelect crop={crop} onChange={(format) => change({ crop: wholeCrop(format) })} />
          </div>
          <ThumbnailStage thumbnail={thumbnail} onChange={change} />
          <p className="text-ui-12 text-ink-2">
            {copy(
              'Drag the headline inside the frame to place it. The area outside the frame will be cropped.',
            )}
          </p>
        </div>
        <div className="flex shrink-0 flex-col gap-6 p-5 lg:w-[420px] lg:overflow-y-auto">
          <Section title={copy('Preview')}>
            <ThumbnailPicture {...thumbnail} />
          </Section>
          <Section title={copy('Cropping frame')}>
            <div className="flex items-center gap-3 text-ui-13">
              {copy('Zoom')}
              <GenerationSlider
                aria-label={copy('Zoom')}
                min={smallestScale * 100}
                max={largestScale * 100}
                step={1}
                suffix="%"
                value={Math.round(crop.scale * 100)}
                onChange={(percent) => change({ crop: zoomCrop(crop, percent / 100) })}
                className="flex-1"
              />
            </div>
          </Section>
          <Section title={copy('Headline')} note={copy('Optional')}>
            <HeadlineFields
              headline={headline}
              onChange={(changes) => change({ headline: { ...headline, ...changes } })}
            />
          </Section>
        </div>
      </div>
      <StudioModalFooter onCancel={onCancel}>
        <StudioButton variant="primary" onClick={() => onConfirm(thumbnail)}>
          {copy('Use thumbnail')}
        </StudioButton>
      </StudioModalFooter>
    </>
  )
}

function Section({ title, note, children }: { title: string; note?: string; children: ReactNode }) {
  return (
    <section className="flex flex-col gap-3">
      <h3 className="flex items-baseline justify-between text-ui-13 font-medium">
        {title}
        {note && <span className="text-ui-12 font-normal text-ink-2">{note}</span>}
      </h3>
      {children}
    </section>
  )
}

function FormatSelect({
  crop,
  onChange,
}: {
  /**
   * A crop without an `aspectRatio` is shown as 16:9 in the select.
   */
  crop: ShareThumbnail['crop']
  onChange: (format: ThumbnailFormat) => void
}) {
  const copy = useStudioCopy()
  // The size belongs to the format, so it stays the same however far the frame is zoomed.
  const { width, height } = thumbnailFormatOf(crop)
  // `Object.entries` gives its keys as plain strings, hence the cast back to `ThumbnailFormat`.
  return (
    <div className="flex items-center gap-3">
      <span className="text-ui-12 text-ink-2 tabular-nums">
        {width} × {height}
      </span>
      <PlainSelect
        aria-label={copy('Thumbnail format')}
        className="w-40"
        value={crop.aspectRatio ?? '16:9'}
        options={Object.entries(THUMBNAIL_FORMATS).map(([format, { label }]) => ({
          value: format as ThumbnailFormat,
          label: copy(label),
        }))}
        onChange={onChange}
      />
    </div>
  )
}
