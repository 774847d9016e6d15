/*
 * Edits one element of a clip, which is either a set of images or a video, with an optional voice.
 * Changes of kind and voice go to the parent as a whole new element through onChange. The media
 * inputs instead work on the store directly, through targets made from the element's place. So
 * place must be the element's present position in the store's list.
 */
import { X } from 'lucide-react'
import { TargetInput } from '@/frontend/components/media/inputs/target-input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { emptyElement, type KlingElement } from '@/frontend/lib/making/generation-settings/video-settings'
import {
  elementFrontalImage,
  elementReferenceImages,
  elementVideo,
} from '@/frontend/lib/making/pick-targets/video-targets'
import { KlingVoiceField } from './kling-voice-field'

interface KlingElementBoxProps {
  /**
   * Counted from zero.
   */
  place: number
  element: KlingElement
  store: VideoSettingsStore
  /**
   * Takes the complete element, not just the part that changed.
   */
  onChange: (element: KlingElement) => void
  onRemove: () => void
}

export function KlingElementBox({ place, element, store, onChange, onRemove }: KlingElementBoxProps) {
  const copy = useStudioCopy()
  const name = `@Element${place + 1}`
  // An element without a voice has no voice_id, which reads as an empty text here.
  const { voice_id: voiceId = '' } = element
  // Anything other than 'video' counts as an image set, so the type control has a valid choice for
  // other kinds too.
  const kind = element.kind === 'video' ? 'video' : 'images'

  // Clearing the voice takes the key away instead of storing an empty text. The old voice_id is
  // taken out first, and put back only if there is a new one.
  const speakWith = (voice: string) => {
    const { voice_id: _, ...silent } = element
    onChange(voice ? { ...silent, voice_id: voice } : silent)
  }
  const become = (next: string) => {
    // Switching starts from an empty element, so the media of the former kind are dropped and only
    // the voice is carried over. Pressing the present kind again must do nothing, or it would
    // clear the media. An empty voiceId spreads to nothing, which leaves the key out.
    if (next !== kind) onChange({ ...emptyElement(next), ...(voiceId && { voice_id: voiceId }) })
  }
  return (
    <section
      aria-label={name}
      className="flex w-full flex-col gap-5 rounded-surface border border-hairline p-3"
    >
      <header className="flex flex-wrap items-center gap-3">
        <h4 className="text-ui-13 font-medium">{name}</h4>
        <SegmentedControl
          raised
          label={copy('Type')}
          value={kind}
          onChange={become}
          options={[
            { value: 'images', label: copy('Image set') },
            { value: 'video', label: copy('Video') },
          ]}
        />
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Remove element')}
          title={copy('Remove element')}
          className="ml-auto"
          onClick={onRemove}
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      {kind === 'video' ? (
        <LabeledField
          label={copy('Reference video')}
          description={copy('Browse universe videos or paste a URL.')}
        >
          <TargetInput target={elementVideo(place)} store={store} size="sm" />
        </LabeledField>
      ) : (
        <>
          <LabeledField
            label={copy('Frontal image')}
            description={copy('Primary reference (browse universe gallery or URL).')}
          >
            <TargetInput target={elementFrontalImage(place)} store={store} size="sm" />
          </LabeledField>
          <LabeledField label={copy('Reference images')}>
            <TargetInput
              target={elementReferenceImages(place)}
              store={store}
              size="sm"
              slotLabel={(number) => copy('Reference {0}', number)}
            />
          </LabeledField>
        </>
      )}
      <KlingVoiceField
        voiceId={voiceId}
        onChange={speakWith}
        isOptional
        placeholder={copy('Select saved voice ID')}
        hint={copy(
          'Optional Kling voice ID for this element. Select a saved voice ID or paste one manually.',
        )}
      />
    </section>
  )
}
