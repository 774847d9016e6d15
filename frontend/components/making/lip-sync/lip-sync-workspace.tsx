/*
 * Lets somebody place sounds on the faces of a film and sends the result off as a lip-sync job.
 * Once the preview has loaded the video, faces are looked for and merged into the tracks, which
 * the clip actions own. One playback object is shared by the preview, the timeline and those
 * actions, and the audio browser pauses it when a sound is tried there. The speech segments are
 * derived from the tracks with each render; the price and the Process button depend on them.
 * Processing uploads trimmed sounds first, then builds the request, and on success reports the
 * result before closing the studio.
 */
import { PanelRightOpen } from 'lucide-react'
import { type RefObject, useEffect, useRef, useState } from 'react'
import { PreviewDivider } from '@/frontend/components/media/timelines/preview-divider'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { StudioModalFooter } from '@/frontend/components/ui/modal-shell'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnsavedHere } from '@/frontend/components/ui/unsaved-here'
import { useIsDesktopWidth } from '@/frontend/components/ui/window-width'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { GenerationResult } from '@/frontend/lib/making/generations/generation-request'
import { allClips, tracksOfFaces } from '@/frontend/lib/making/lip-sync/lip-sync-tracks'
import {
  formatLipSyncCost,
  type LipSyncCharacter,
  lipSyncCost,
  speechSegments,
} from '@/frontend/lib/making/lip-sync/speech-segments'
import { uploadTrimmedSounds } from '@/frontend/lib/making/lip-sync/trimmed-sounds'
import { usePriceCatalog } from '@/frontend/lib/making/pricing/use-ai-pricing-catalog'
import { FaceDetectionPreview } from './face-detection-preview'
import { LipSyncAudioBrowser } from './lip-sync-audio-browser'
import { LipSyncProgress } from './lip-sync-progress'
import { LipSyncTimeline } from './lip-sync-timeline'
import { IconButton } from './lip-sync-transport-bar'
import { createLipSyncPlayback } from './playback'
import { useFaceDetection } from './use-face-detection'
import { type OfferedSound, useLipSyncClipActions } from './use-lip-sync-clip-actions'
import { useLipSyncJob } from './use-lip-sync-job'

export interface LipSyncWorkspaceProps {
  onClose: () => void
  /** As stored. */
  videoUrl: string
  universeId: string
  entityType: string
  entityId: string
  projectId?: string
  /** Whom the faces may belong to, in order; undefined while they are loaded. */
  characters: readonly LipSyncCharacter[] | undefined
  /** Also called when the studio was closed meanwhile. */
  onSuccess?: (result: GenerationResult) => void
}

/**
 * Stands in while the characters are still loading. The notice that nobody can speak asks
 * studio.characters instead, so it appears for a list that is really empty and not during loading.
 */
const nobody: readonly LipSyncCharacter[] = []

/**
 * Keyed by the state of the detection. Before it has begun, the text is the same as while it runs,
 * because loading the video starts it without a press.
 */
const emptyTexts = {
  none: { title: text('Detecting faces') },
  running: { title: text('Detecting faces') },
  done: {
    title: text('No faces detected'),
    hint: text('Choose a video in which a face is turned to the camera.'),
  },
  failed: {
    title: text('Couldn’t look for faces'),
    hint: text('Press “Detect faces” to try again.'),
  },
}

export function LipSyncWorkspace(studio: LipSyncWorkspaceProps) {
  const { onClose, videoUrl, universeId, characters = nobody, onSuccess } = studio
  const copy = useStudioCopy()
  const isWide = useIsDesktopWidth()
  // The width counts only for the first render: resizing the window later neither opens nor closes
  // the browser.
  const [isBrowserOpen, setBrowserOpen] = useState(isWide)
  // Undefined until the divider is moved; the CSS default, the smaller of 36vh and 360px, applies
  // until then.
  const [previewHeight, setPreviewHeight] = useState<number>()
  const preview = useRef<HTMLDivElement>(null)
  const root = useRef<HTMLDivElement>(null)
  const browser = useRef<HTMLDivElement>(null)
  // Shared by the audio browser, which writes it, and the timeline, which is handed the same ref.
  // A ref lets a drag begin without rendering the workspace again.
  const draggedSound = useRef<OfferedSound>(undefined)

  // The function is passed uncalled, so that React creates one playback for the life of the
  // studio. A new one for each render would lose the attached film and its listeners.
  const [playback] = useState(createLipSyncPlayback)
  const clips = useLipSyncClipActions(playback)
  const { tracks } = clips
  // The faces are applied to the tracks as they are when the answer arrives, not as they were at
  // the request, so edits made during the detection are taken into account.
  const { detection, detect } = useFaceDetection(videoUrl, (faces) =>
    clips.change((now) => tracksOfFaces(now, faces)),
  )
  const { isProcessing, progress, error, run } = useLipSyncJob()
  // Counted with the stored sound addresses, since price and button need no upload; the request
  // derives its own segments once the trimmed sounds have theirs.
  const segments = speechSegments(tracks, characters)
  const prices = usePriceCatalog()

  // The keys for clips are heard here; a clip that was deleted takes the focus with it.
  useEffect(() => {
    // Runs after every render, because any of them may have removed the focused element. Browsers
    // then fall back to the body, from where key presses wouldn't reach the handler on this root.
    if (document.activeElement === document.body) root.current?.focus({ preventScroll: true })
  })

  const process = () =>
    run(
      async () => {
        // Uploading happens inside the preparation that run awaits, so the button is already busy
        // and a failed upload is shown like any other failure. The tracks are those of the render
        // in which the button was pressed.
        const trimmed = await uploadTrimmedSounds(allClips(tracks))
        // A clip that has an entry among the trimmed sounds speaks from that upload; one without
        // keeps its own audioUrl.
        return {
          video_url: videoUrl,
          segments: speechSegments(tracks, characters, ({ id, audioUrl }) => trimmed.get(id) ?? audioUrl),
          universe_id: universeId,
          project_id: studio.projectId ?? '',
          entity_type: studio.entityType,
          entity_id: studio.entityId,
          settings: {},
        }
      },
      (result, isStillOpen) => {
        // Told first and whether or not the studio is open, since the result exists either way.
        onSuccess?.(result)
        // Otherwise it would close the next opening, and its clips would be lost.
        if (isStillOpen) onClose()
      },
    )
  const addToFace = (faceId: number, sound: OfferedSound) => {
    // The browser knows faces, while clips are placed by track id. No time is passed on, so the
    // sound starts at the playhead, or at 0 when the film stands at its end.
    const track = tracks.find((track) => track.faceId === faceId)
    if (track) clips.addSound(track.id, sound)
    // On a narrow window the browser covers the timeline, so it gives way to show what was placed.
    if (!isWide) setBrowserOpen(false)
  }
  return (
    <>
      {!isProcessing && allClips(tracks).length > 0 && (
        <UnsavedHere
          title={copy('Close without processing?')}
          description={copy('The sounds that you placed will be lost.')}
        />
      )}
      <div
        ref={root}
        tabIndex={-1}
        onKeyDown={clips.onKeyDown}
        className="relative flex min-h-0 flex-1 outline-none"
      >
        <div className="flex min-w-0 flex-1 flex-col">
          <div ref={preview} className="shrink-0" style={{ height: previewHeight ?? 'min(36vh, 360px)' }}>
            <FaceDetectionPreview
              videoUrl={videoUrl}
              playback={playback}
              faces={tracks.map(({ face }) => face)}
              onVideoLoaded={() => void detect()}
            />
          </div>
          <PreviewDivider preview={preview} onResize={setPreviewHeight} />
          <LipSyncTimeline
            playback={playback}
            clips={clips}
            draggedSound={draggedSound}
            isDetecting={detection === 'running'}
            onDetectFaces={() => void detect()}
            emptyText={emptyTexts[detection]}
          >
            {!isBrowserOpen && (
              <IconButton label={copy('Show Audio Browser')} onClick={() => setBrowserOpen(true)}>
                <PanelRightOpen aria-hidden />
              </IconButton>
            )}
          </LipSyncTimeline>
          {studio.characters?.length === 0 && (
            <p className="shrink-0 bg-attention/10 px-4 py-2.5 text-ui-13">
              {copy(
                'Nobody is there to speak, so this video can’t be processed. Add a character to the universe, then open the video from a gallery.',
              )}
            </p>
          )}
          {error && (
            <p role="alert" className="shrink-0 bg-fault/10 px-4 py-2.5 text-ui-13 text-fault">
              {error}
            </p>
          )}
          {progress && <LipSyncProgress {...progress} />}
        </div>
        {isBrowserOpen && (
          <div
            ref={browser}
            className="flex w-80 shrink-0 border-l border-hairline max-md:absolute max-md:inset-0 max-md:z-30 max-md:w-auto max-md:border-0 max-md:bg-surface-1"
          >
            {!isWide && <EscapeLayer view={browser} onEscape={() => setBrowserOpen(false)} />}
            <LipSyncAudioBrowser
              universeId={universeId}
              onHide={() => setBrowserOpen(false)}
              onPlay={playback.pause}
              faceIds={tracks.map(({ faceId }) => faceId)}
              onAdd={addToFace}
              onDrag={(sound) => {
                draggedSound.current = sound
              }}
            />
          </div>
        )}
      </div>
      <StudioModalFooter onCancel={onClose} isBusy={isProcessing}>
        <StudioButton
          variant="primary"

          disabled={isProcessing || segments.length === 0}
          aria-busy={isProcessing}
          onClick={() => void process()}
        >
          {isProcessing && <Spinner size="sm" />}
          {copy(isProcessing ? 'Processing…' : 'Process')}
          <span className="rounded-full bg-action-foreground/15 px-2 py-0.5 text-ui-12 tabular-nums">
            {formatLipSyncCost(lipSyncCost(segments, prices), copy)}
          </span>
        </StudioButton>
      </StudioModalFooter>
    </>
  )
}

/** For a panel that covers what it was opened from. */
function EscapeLayer({ view, onEscape }: { view: RefObject<HTMLElement | null>; onEscape: () => void }) {
  // A hook can't be called conditionally, but a component can be rendered conditionally: Escape is
  // taken by this layer only while the panel covers the rest.
  useEscapeLayer(view, onEscape)
  return null
}
