/*
 * Puts the model choice and the audio direction for the next clip into the shared direction
 * workspace. The settings store is spread into the model picker as props, whereas the audio
 * section gets none.
 */
import type { RefObject } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { DirectionWorkspace } from '../direction-workspace'
import { VideoAudioDirectionSection } from '../video-audio-direction-section'
import type { VideoStudioProps } from '../video-studio'
import { preservesMotion } from './motion-preservation-switch'
import { VideoModelPicker } from './video-model-picker'

interface VideoWorkspaceProps extends VideoStudioProps {
  /**
   * Passed on to DirectionWorkspace together with onBack; this component uses neither itself.
   */
  triggerRef: RefObject<HTMLButtonElement | null>
  onBack: () => void
}

/** Everything that can be said about the next clip. What its source decides is left out. */
export function VideoWorkspace({ store, triggerRef, onBack }: VideoWorkspaceProps) {
  const copy = useStudioCopy()
  // Picks the description only. When the source clip's motion is kept, the text no longer invites
  // directing the shot and camera; the list of sections is the same either way.
  const keepsMotion = preservesMotion(store.settings)
  return (
    <DirectionWorkspace
      title={copy('Direct your video')}
      description={copy(
        keepsMotion
          ? 'The source clip controls motion and camera. Set visual changes, references, and output.'
          : 'Choose a model, then direct the shot, camera, references, and output.',
      )}
      triggerRef={triggerRef}
      onBack={onBack}
      sections={[
        { key: 'model', label: text('Model'), content: <VideoModelPicker {...store} /> },
        { key: 'audio', label: text('Audio direction'), content: <VideoAudioDirectionSection /> },
      ]}
    />
  )
}
