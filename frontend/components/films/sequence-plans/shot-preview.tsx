/*
 * Finds the media that represents a shot, resolves its asset id to a view, and passes address,
 * poster and kind on to the media frame. Without a shot or without media there is no source, and
 * the frame is left with its empty label.
 */
import type { ReactNode } from 'react'
import { MediaFrame, type MediaFrameProps } from '@/frontend/components/media/tiles/media-frame'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useResolvedShotMedia } from '@/frontend/lib/films/shots/use-resolved-shot-media'
import { representativeShotMedia } from '@/frontend/lib/films/takes/representative-media'

interface ShotPreviewProps extends Pick<MediaFrameProps, 'errorLabel' | 'className'> {
  shot: Shot | undefined
  /** Where there is nothing to show. */
  emptyLabel: string
  children?: ReactNode
}

/** What stands for a shot. */
export function ShotPreview({ shot, children, ...frame }: ShotPreviewProps) {
  const media = shot && representativeShotMedia(shot)
  // A hook can't be skipped, so a shot without media asks for an empty list of ids instead.
  const { resolved } = useResolvedShotMedia(media ? [media.media_asset_id] : [])
  const view = media && resolved[media.media_asset_id]
  const isVideo = view?.type === 'video'
  return (
    <MediaFrame
      {...frame}
      showEmptyLabel
      src={view?.url}
      poster={view?.poster}
      kind={isVideo ? 'video' : 'image'}
      live={isVideo && !view.poster}
      forced={view?.unavailable ? 'failed' : undefined}
      fit="cover"
      sizes="320px"
    >
      {children}
    </MediaFrame>
  )
}
