import { Box, Pause, Play, RotateCcw } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { ModelView } from './model-view'
import { useLiveTurn } from './use-live-turn'
import { useModelView } from './use-model-view'
import { ViewerMessage, ViewerToolbarButton, ViewerToolbarDock, ViewerToolbarGroup } from './viewer-parts'

interface PosingProps {
  /** Told the names of the joints once the model is there. Only then can they be bent, and only in a preview. */
  onSkeletonInfo?: (joints: readonly string[]) => void
  showSkeleton?: boolean
  poseJoint?: string
  /** Degrees. */
  poseAngle?: number
}

interface ModelViewerProps extends PosingProps {
  /** Of a GLB file. */
  url: string
  /** A tile among others, which only turns, or a model to look at from all sides. */
  variant?: 'tile' | 'preview'
  /** Fills a tile until its model has been drawn. */
  picture?: ReactNode
  /** Keeps a tile still. */
  isResting?: boolean
  onLoadError?: () => void
}

/** A 3D model, slowly turning. It fills the element around it. */
export function ModelViewer({ variant = 'tile', ...props }: ModelViewerProps) {
  const [losses, setLosses] = useState(0)
  const Viewer = variant === 'tile' ? ModelTile : ModelPreview
  return <Viewer key={`${props.url} ${losses}`} {...props} onLost={() => setLosses(losses + 1)} />
}

interface TileProps extends Omit<ModelViewerProps, 'variant' | keyof PosingProps> {
  onLost: () => void
}

const startsTurning = () => !matchMedia('(prefers-reduced-motion: reduce)').matches

function ModelTile({ url, picture, isResting = false, onLost, onLoadError }: TileProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  /** Drawn, or found out that it can't be. The canvas keeps its picture when the tile is no longer live. */
  const [isSettled, setSettled] = useState(false)
  const hasTurn = useLiveTurn(canvas, isSettled || Boolean(picture))
  const hasFailed = useModelView(canvas, {
    url,
    isLarge: false,
    isOpen: hasTurn && !isResting,
    onLost,
    onOpen(view) {
      view.turn(startsTurning())
      setSettled(true)
    },
    onLoadError() {
      setSettled(true)
      onLoadError?.()
    },
  })
  return (
    <span className="pointer-events-none relative block size-full">
      {!isSettled && <span className="absolute inset-0">{picture || <LoadingDot />}</span>}
      {hasFailed && <Unavailable />}
      <canvas ref={canvas} className={cn('absolute inset-0 size-full', hasFailed && 'invisible')} />
    </span>
  )
}

function ModelPreview({
  url,
  onLost,
  onLoadError,
  onSkeletonInfo,
  showSkeleton = false,
  poseJoint,
  poseAngle = 0,
}: TileProps & PosingProps) {
  const copy = useStudioCopy()
  const canvas = useRef<HTMLCanvasElement>(null)
  const [view, setView] = useState<ModelView>()
  const [isTurning, setTurning] = useState(startsTurning)
  const hasFailed = useModelView(canvas, {
    url,
    isLarge: true,
    isPosable: Boolean(onSkeletonInfo),
    isOpen: true,
    onOpen(opened) {
      setView(opened)
      onSkeletonInfo?.(opened.joints)
    },
    onLost,
    onLoadError,
  })
  useEffect(() => view?.turn(isTurning), [view, isTurning])
  useEffect(() => view?.showSkeleton(showSkeleton), [view, showSkeleton])
  useEffect(() => view?.pose(poseJoint, poseAngle), [view, poseJoint, poseAngle])
  if (hasFailed) return <Unavailable />
  return (
    <div className="@container-size relative size-full">
      <canvas
        ref={canvas}
        tabIndex={0}
        aria-label={copy('3D view')}
        // In a low frame, the buttons would cover the feet of a figure.
        className="absolute inset-x-0 top-0 size-full cursor-grab -outline-offset-2 active:cursor-grabbing [@container_(max-height:24rem)]:h-[calc(100%-3.25rem)]"
      />
      {!view && <LoadingDot />}
      {view && (
        <ViewerToolbarDock>
          <ViewerToolbarGroup>
            <ViewerToolbarButton
              icon={isTurning ? <Pause /> : <Play />}
              label={copy(isTurning ? 'Pause rotation' : 'Rotate model')}
              title={copy(isTurning ? 'Pause rotation' : 'Play rotation')}
              isPressed={isTurning}
              onClick={() => setTurning(!isTurning)}
            />
            <ViewerToolbarButton icon={<RotateCcw />} title={copy('Reset view')} onClick={view.reset} />
          </ViewerToolbarGroup>
        </ViewerToolbarDock>
      )}
    </div>
  )
}

function LoadingDot() {
  const copy = useStudioCopy()
  return (
    <span
      role="status"
      aria-label={copy('Loading')}
      className="absolute inset-0 m-auto size-2.5 animate-pulse rounded-full bg-ink/40 motion-reduce:animate-none"
    />
  )
}

function Unavailable() {
  const copy = useStudioCopy()
  return <ViewerMessage icon={<Box strokeWidth={1.25} />}>{copy('Model unavailable')}</ViewerMessage>
}
