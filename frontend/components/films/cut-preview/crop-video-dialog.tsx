/*
 * Lets a user choose which part of a video stays in view and which format the film has. The outer
 * component is only the modal shell; the tool inside it keeps both choices as a draft. The video's
 * own size is known once its metadata has loaded, and only then do the crop frame and the choices
 * that match the source appear. Apply hands both values to the caller and closes, while cancelling
 * only closes.
 */
import { Crop, Film } from 'lucide-react'
import { useId, useState } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { CropPosition, CutFormat } from '@/frontend/lib/films/cut-document/cut-types'
import { cropAxis, cropInsets, validCrop } from '@/frontend/lib/films/cut-document/picture-crop'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { CropFrame } from './crop-frame'
import { CutFormatSelect, isOwnFormat } from './cut-format-select'

interface CropVideoDialogProps {
  isOpen: boolean
  onClose: () => void
  /**
   * Called on Apply, directly before onClose.
   */
  onSave: (position: CropPosition, format: CutFormat) => void
  currentFormat: CutFormat
  /**
   * If undefined, validCrop supplies the position to start from.
   */
  currentCropPosition: CropPosition | undefined
  /**
   * If empty, a notice takes the place of the video.
   */
  videoUrl: string
  videoName: string
}

/** A format in which nothing of this video is cut off. */
const sourceFormat = (width: number, height: number): CutFormat => ({
  id: `source-${width}x${height}`,
  name: 'Source',
  width,
  height,
  aspectRatio: width / height,
  description: 'Preserve the original frame',
})

/** Chooses what stays in view of a video, and the shape of the whole film. */
export function CropVideoDialog({ isOpen, onClose, videoName, ...props }: CropVideoDialogProps) {
  const copy = useStudioCopy()
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onClose}
      title={copy('Crop video')}
      eyebrow={videoName || copy('Video editor')}
      icon={<Crop aria-hidden />}
      panelZClass={menuZIndex.nested}
      backdropZClass={menuZIndex.overlay}
    >
      <CropTool {...props} onClose={onClose} />
    </StudioModalShell>
  )
}

/**
 * Format and position start from the props and are drafts from then on. React reads an initial
 * state only at the mount, so props that change later don't overwrite what was chosen.
 */
function CropTool({
  onClose,
  onSave,
  currentFormat,
  currentCropPosition,
  videoUrl,
}: Omit<CropVideoDialogProps, 'isOpen' | 'videoName'>) {
  const copy = useStudioCopy()
  const [format, setFormat] = useState(currentFormat)
  const [position, setPosition] = useState(() => validCrop(currentCropPosition))
  // Undefined until the video has told its size. A video that doesn't load leaves it so, and the
  // format can still be chosen from the list.
  const [source, setSource] = useState<CutFormat>()
  const selectId = useId()
  // Nothing is cut off when the frame has no axis to move along, as with a 1920 × 1080 video in a
  // 16:9 format. While the source is unknown this is undefined, and the hint to drag is shown.
  const isWhole = source && !cropAxis(cropInsets(source.aspectRatio, format.aspectRatio, position))
  // Formats outside the usual list that must still be selectable: that of the video, and the
  // film's present one if it is unusual. The latter is left out if it has the id of the source, as
  // two options would then share one value. A film already set to source-1000x700 with a video of
  // that size gets just the source entry.
  const others = [
    ...(source ? [{ format: source, label: `${copy('Source ·')} ${source.width} × ${source.height}` }] : []),
    ...(isOwnFormat(currentFormat) && currentFormat.id !== source?.id
      ? [
          {
            format: currentFormat,
            label: `${currentFormat.name} · ${currentFormat.width} × ${currentFormat.height}`,
          },
        ]
      : []),
  ]
  // The box around the video is the largest of its shape that fits the 16:9 stage. On a stage of
  // 800 × 450 pixels, a 1080 × 1920 video gets a width of min(800, 450 × 0.5625) = 253.125. The
  // crop frame fills this box, so its percentages refer to the picture and not to the black bars.
  // Until the size is known, the box is 16:9.
  return (
    <>
      <div className="flex min-h-0 flex-1 flex-col items-center overflow-y-auto p-5">
        <div className="flex w-full max-w-[880px] flex-col gap-4">
          <div className="flex flex-wrap items-end justify-between gap-4">
            <div>
              <h3 className="text-ui-13 font-medium">{copy('Adjust framing')}</h3>
              <p className="text-ui-12 text-ink-2">
                {isWhole
                  ? copy('This format shows the whole picture.')
                  : copy('Drag the frame to choose what stays in view.')}
              </p>
            </div>
            <div className="flex flex-wrap items-center gap-2 text-ui-12">
              <label htmlFor={selectId}>{copy('Output format')}</label>
              {source && (
                <ChipButton
                  label={copy('Match source')}
                  selected={format.id === source.id}
                  onClick={() => setFormat(source)}
                />
              )}
              <CutFormatSelect
                id={selectId}
                label={copy('Output format')}
                format={format}
                others={others}
                className="h-8 w-auto min-w-40 text-ui-12"
                onChange={setFormat}
              />
              <span className="text-ink-2 tabular-nums">
                {format.width} × {format.height}
              </span>
            </div>
          </div>
          <div
            data-no-sheet-drag
            className="@container-size grid aspect-video w-full place-items-center overflow-hidden rounded-[4px] bg-black"
          >
            {videoUrl ? (
              <div
                className="relative"
                style={{
                  aspectRatio: source?.aspectRatio ?? 16 / 9,
                  width: `min(100cqw, 100cqh * ${source?.aspectRatio ?? 16 / 9})`,
                }}
              >
                <video
                  src={normalizeMediaUrl(videoUrl)}
                  muted
                  loop
                  autoPlay
                  playsInline
                  onLoadedMetadata={({ currentTarget: { videoWidth, videoHeight } }) => {
                    // A file without a picture reports 0 × 0, and its aspect ratio would be NaN.
                    // It gets no source, and so no crop frame.
                    if (videoWidth > 0 && videoHeight > 0) setSource(sourceFormat(videoWidth, videoHeight))
                  }}
                  className="size-full"
                />
                {source && (
                  <CropFrame
                    pictureAspect={source.aspectRatio}
                    formatAspect={format.aspectRatio}
                    position={position}
                    onChange={setPosition}
                  />
                )}
              </div>
            ) : (
              <p className="flex flex-col items-center gap-2 text-ui-13 text-white/70">
                <Film aria-hidden className="size-6" />
                {copy('No video available')}
              </p>
            )}
          </div>
          <p className="text-ui-12 text-ink-2">
            {copy('The frame sets this clip’s crop. The output format applies to the whole cut.')}
          </p>
        </div>
      </div>
      <StudioModalFooter onCancel={onClose}>
        <StudioButton
          variant="primary"
          onClick={() => {
            // Both values are passed on even if only one was changed. CropClip compares the format
            // with the one already set.
            onSave(position, format)
            onClose()
          }}
        >
          {copy('Apply')}
        </StudioButton>
      </StudioModalFooter>
    </>
  )
}
