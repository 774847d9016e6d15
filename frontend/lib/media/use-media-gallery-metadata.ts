/*
 * Measures gallery media on request and gathers the results in state under the address as the
 * caller gave it. `requestProbe` skips what is already measured or under way, then hands a
 * proxied, versioned address to the measuring function for the media type. Findings may arrive in
 * parts, and `withFindings` merges each into what is held. Unmounting aborts all probes still
 * running.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { type MediaMetadata, measurePicture, measureVideo } from './measure-media'
import { toProxyMediaUrl } from './media-urls'
import { getVersionedMediaUrl } from './media-versions'

type MetadataByUrl = Record<string, MediaMetadata>

interface GalleryMetadataOptions {
  mediaType: 'image' | 'video' | 'audio'
  entityType: string
  entityId: string
  updatedAt?: string | null
}

/** Finds out the size of a gallery's pictures and videos, each when a page first asks. */
export function useMediaGalleryMetadata({
  mediaType,
  entityType,
  entityId,
  updatedAt,
}: GalleryMetadataOptions) {
  const [mediaMetadata, setMediaMetadata] = useState<MetadataByUrl>({})
  // Mirrors the state so that `requestProbe` can read the latest findings without depending on
  // them; otherwise each finding would give callers a new function.
  const known = useRef(mediaMetadata)
  const running = useRef(new Map<string, AbortController>())

  useEffect(() => {
    known.current = mediaMetadata
  }, [mediaMetadata])
  useEffect(() => {
    const probes = running.current
    return () => {
      for (const probe of probes.values()) probe.abort()
      probes.clear()
    }
  }, [])

  const requestProbe = useCallback(
    (url: string) => {
      // A picture is done once it has an entry. A video with a size is still probed while
      // `hasAudio` is undefined.
      const isMeasured = mediaType === 'video' ? isWholeVideo(known.current[url]) : known.current[url]
      if (mediaType === 'audio' || !url || isMeasured || running.current.has(url)) return
      const probe = new AbortController()
      running.current.set(url, probe)
      const address = getVersionedMediaUrl(toProxyMediaUrl(url), entityType, entityId, updatedAt)
      const measure = mediaType === 'video' ? measureVideo : measurePicture
      // Success takes the address out of `running`. A failure leaves it there, so the same address
      // isn't tried again while the gallery is mounted.
      measure(
        address,
        (found) => setMediaMetadata((held) => ({ ...held, [url]: withFindings(held[url], found) })),
        probe.signal,
      ).then(
        () => running.current.delete(url),
        () => undefined,
      )
    },
    [mediaType, entityType, entityId, updatedAt],
  )
  return { mediaMetadata, setMediaMetadata, requestProbe }
}

function isWholeVideo(metadata: MediaMetadata | undefined): boolean {
  return (
    metadata !== undefined && metadata.width > 0 && metadata.height > 0 && metadata.hasAudio !== undefined
  )
}

/** Findings come in any order. What is known stays, and sound that was heard once is there. */
function withFindings(held: MediaMetadata | undefined, found: Partial<MediaMetadata>): MediaMetadata {
  // A known size wins over later ones: 640 × 360 held and 0 × 0 with sound found gives 640 × 360
  // with sound. When `hasAudio` comes out undefined it isn't written, so a held false survives.
  const isSizeKnown = held !== undefined && held.width > 0
  const hasAudio = held?.hasAudio || found.hasAudio
  return {
    width: 0,
    height: 0,
    ...(isSizeKnown ? { ...found, ...held } : { ...held, ...found }),
    ...(hasAudio !== undefined && { hasAudio }),
  }
}
