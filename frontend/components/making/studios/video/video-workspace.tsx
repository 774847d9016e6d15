/*
 * Builds the detailed direction view for a clip as a list of titled sections. Most of the shot
 * sections are one form opened at different parts, and they edit the same settings store as the
 * model, reference and preset sections. A filter then drops what the current settings make
 * pointless: shots replace the shared description, and a source clip whose motion is kept replaces
 * the directions for motion.
 */
import type { RefObject } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { hasKlingShots } from '@/frontend/lib/making/generation-settings/clip-length'
import { AdvancedControlsSection } from '../advanced-controls-section'
import { DirectionWorkspace } from '../direction-workspace'
import { ResetFormButton } from '../studio-options'
import { VideoAudioDirectionSection } from '../video-audio-direction-section'
import { KlingVideoToVideoQuickControls } from './kling-video-to-video-quick-controls'
import { preservesMotion } from './motion-preservation-switch'
import type { VideoStudioProps } from './studio-props'
import { VideoDirectionForm, type VideoDirectionPart } from './video-direction-form'
import { VideoLookChips } from './video-look-chips'
import { VideoModelPicker } from './video-model-picker'
import { VideoReferencesSection } from './video-references-section'
import { VideoTemplatePicker } from './video-template-picker'

interface VideoWorkspaceProps extends VideoStudioProps {
  triggerRef: RefObject<HTMLButtonElement | null>
  onBack: () => void
}

/** Everything that can be said about the next clip. What its source decides, or each shot tells, is left out. */
export function VideoWorkspace(props: VideoWorkspaceProps) {
  const { store, triggerRef, onBack } = props
  const copy = useStudioCopy()
  const keepsMotion = preservesMotion(store.settings)
  const hasShots = hasKlingShots(store.settings)
  // Each call makes the same form with another `focus`, so the five direction sections share one
  // store and need no copying between them.
  const form = (focus: VideoDirectionPart) => <VideoDirectionForm store={store} focus={focus} />
  // `tells` marks sections that describe the clip; those without it stay in every case. With
  // neither shots nor kept motion, all ten sections show. With kept motion, the five marked
  // "motion" go, and look remains beside model, audio, references and output. With shots, look
  // goes too, which leaves four. A new section that describes the whole clip needs a `tells`, or
  // it will show beside the separate shots. The filtered content is created as elements but never
  // rendered.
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
        { key: 'shot', label: text('Shot & action'), content: form('shot'), tells: 'motion' },
        { key: 'movement', label: text('Movement'), content: form('movement'), tells: 'motion' },
        { key: 'framing', label: text('Framing & pacing'), content: form('framing'), tells: 'motion' },
        { key: 'look', label: text('Look & setting'), content: form('look'), tells: 'look' },
        { key: 'audio', label: text('Audio direction'), content: <VideoAudioDirectionSection /> },
        { key: 'references', label: text('References'), content: <VideoReferencesSection {...store} /> },
        { key: 'presets', label: text('Presets'), content: <VideoPresets {...props} />, tells: 'motion' },
        { key: 'output', label: text('Output controls'), content: <VideoOutput {...props} /> },
        { key: 'advanced', label: text('Advanced direction'), content: form('advanced'), tells: 'motion' },
      ].filter(({ tells }) => !tells || (!hasShots && !(keepsMotion && tells === 'motion')))}
    />
  )
}

/**
 * Templates report their key to the caller as well as changing the store. The look chips are given
 * the store alone.
 */
function VideoPresets({ store, selectedPromptTemplateKey, onPromptTemplateChange }: VideoStudioProps) {
  const copy = useStudioCopy()
  return (
    <>
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Templates fill several shot details at once. Themes set a look and camera feel. You can edit either choice in the sections above.',
        )}
      </p>
      <VideoTemplatePicker
        store={store}
        selectedKey={selectedPromptTemplateKey}
        onPromptTemplateChange={onPromptTemplateChange}
      />
      <VideoLookChips store={store} />
    </>
  )
}

function VideoOutput({ store, onPromptTemplateChange, onResetTemplateState }: VideoStudioProps) {
  const copy = useStudioCopy()
  // `empty:hidden` removes the row when the quick controls render nothing, so no gap is left for
  // them.
  return (
    <>
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Choose the video length, frame shape, quality, and sound. Available options depend on the selected model.',
        )}
      </p>
      <div className="flex flex-wrap gap-1.5 empty:hidden">
        <KlingVideoToVideoQuickControls />
      </div>
      <AdvancedControlsSection
        title={text('Video settings')}
        sections={['controls', 'elements', 'voice']}
        defaultOpen
      />
      <ResetFormButton
        onReset={() => {
          // The selected key and the template state are handled through props, apart from the
          // settings store, so a full reset takes three calls. Null means that no template is
          // selected.
          onPromptTemplateChange(null)
          onResetTemplateState()
          store.actions.resetSettings()
        }}
      />
    </>
  )
}
