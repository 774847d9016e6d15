/*
 * Lays out the stage in one column, with a bar above it and the strip of Takes below. The width,
 * the tile size and the space above come from the measured workspace body, so nothing is drawn
 * before that is known. The bar switches between Frames and Clips. While the sequence plays this
 * Shot, a short note replaces the switch and the strip goes away. Props meant for the strip pass
 * through, except those worked out here.
 */
import { SlidersHorizontal } from 'lucide-react'
import { type ReactNode, useMemo } from 'react'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useWorkspaceBodySize } from '@/frontend/components/ui/workspace-shell'
import type { ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { FrameFormatSelect } from './frame-format-select'
import { directStageLayout } from './stage-layout'
import { TakeStrip, type TakeStripProps } from './take-strip'

/**
 * The omitted props are set below from the Shot, the target and the layout, so a caller can't pass
 * them. onRemove is declared anew to say which id it takes.
 */
interface DirectStageFrameProps extends Omit<
  TakeStripProps,
  'owner' | 'takes' | 'size' | 'label' | 'addLabel' | 'onSelect' | 'onRemove'
> {
  shotId: string
  /** Of the shown kind. */
  takes: readonly ShotTake[]
  onSelectTake: (id: string) => void
  /** The stage itself. */
  hero: ReactNode
  /**
   * Decides the labels of the strip, its owner and whether it gets the handlers for Frames.
   */
  target: TakeMediaType
  onTargetChange: (target: TakeMediaType) => void
  frameCount: number
  clipCount: number
  frameSize: string
  onFrameSizeChange: (frameSize: string) => void
  /** The sequence plays this Shot. */
  isPlaying: boolean
  onOpenDirect: () => void
  /** Takes the id of the Shot’s medium. */
  onRemove: (shotMediaId: string) => void
}

/** Gives the stage the room that the window has, with the Shot’s Frames or Clips below it. */
export function DirectStageFrame({
  shotId,
  takes,
  onSelectTake,
  hero,
  target,
  onTargetChange,
  frameCount,
  clipCount,
  frameSize,
  onFrameSizeChange,
  isPlaying,
  onOpenDirect,
  ...strip
}: DirectStageFrameProps) {
  const copy = useStudioCopy()
  const body = useWorkspaceBodySize()
  // Gives the strip the same array until the Takes change, not a new one at each render.
  const views = useMemo(() => takes.map(({ view }) => view), [takes])
  // The layout needs a real size. This return has to stay below the hooks, which must run in the
  // same order at each render.
  if (!body.measured) return null
  const { stageWidth, tileSize, spaceAbove } = directStageLayout(body)
  const isFrames = target === 'image'
  // These four make sense for Frames only. They are taken out of the rest here and handed back
  // below when the target is image, so a strip of Clips gets none of them.
  const { onExtractLastFrame, onExtractNextFirstFrame, onSetBoundary, onFrameTool, ...common } = strip
  return (
    <div
      className="mx-auto flex flex-col gap-2 pb-4"
      style={{ width: stageWidth, maxWidth: '100%', paddingTop: spaceAbove }}
    >
      <div className="flex min-h-8 items-center gap-2">
        {isPlaying ? (
          <p className="text-ui-13 text-ink-2">{copy('Sequence playback')}</p>
        ) : (
          <SegmentedControl
            raised
            label={copy('Shot media')}
            value={target}
            onChange={onTargetChange}
            options={[
              { value: 'image', label: `${copy('Frames')} ${frameCount}` },
              { value: 'video', label: `${copy('Clips')} ${clipCount}` },
            ]}
          />
        )}
        <div className="ml-auto flex items-center gap-2">
          <FrameFormatSelect value={frameSize} onChange={onFrameSizeChange} />
          <StudioButton variant="primary" size="sm" aria-haspopup="dialog" onClick={onOpenDirect}>
            <SlidersHorizontal aria-hidden /> <span className="max-[380px]:sr-only">{copy('Direct')}</span>
          </StudioButton>
        </div>
      </div>
      <div data-direct-hero>{hero}</div>
      {!isPlaying && (
        <TakeStrip
          {...common}
          owner={`${shotId} ${target}`}
          takes={views}
          onSelect={onSelectTake}
          size={tileSize}
          addLabel={isFrames ? copy('Add an existing Frame') : copy('Add an existing Clip')}
          label={isFrames ? copy('Frame Takes') : copy('Clip Takes')}
          {...(isFrames && { onExtractLastFrame, onExtractNextFirstFrame, onSetBoundary, onFrameTool })}
        />
      )}
    </div>
  )
}
