/*
 * Opens the AI dialog that suits an insertion: one for a clip or sound, one for words. A medium is
 * requested through useButtonGeneration, watched by the parent's follow, and on completion placed
 * in the Cut and added to its owner's gallery. Words are not placed when they are finished, but
 * only when one text is selected in the dialog.
 */
import { useRef } from 'react'
import { AIGenerateModal } from '@/frontend/components/making/ai-generate/ai-generate-modal'
import { useButtonGeneration } from '@/frontend/components/making/ai-generate/use-button-generation'
import { toast } from '@/frontend/components/ui/toast'
import { placeMadeMedia, requestedDuration } from '@/frontend/lib/films/cut-editor/place-made-media'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { GenerationRequest } from '@/frontend/lib/making/generations/generation-request'
import { toGeneratedMedia } from '@/frontend/lib/making/generations/to-generated-media'
import { addEntityGalleryMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { type AiInsertion, applyAiText, type MediaInsertion, type TextInsertion } from './ai-insertion'
import type { AiInsertions } from './use-ai-insertions'

/**
 * Fills callbacks that have nothing to do here. In the text dialog a finished text must not reach
 * the Cut by itself, so onGenerated does nothing either.
 */
const ignore = () => undefined

/**
 * The keys are the values of place.type, so the message is looked up by the type directly.
 */
const withoutAddress = {
  video: text('AI generation did not return a video URL.'),
  audio: text('AI generation did not return an audio URL.'),
}

interface DialogProps<Insertion> {
  insertion: Insertion
  onClose: () => void
}

type Follow = AiInsertions['follow']

export function AiInsertionDialog({
  insertion,
  onClose,
  follow,
}: DialogProps<AiInsertion> & { follow: Follow }) {
  // Only a MediaInsertion has a place. A field of that name on TextInsertion would send words to
  // the wrong dialog.
  return 'place' in insertion ? (
    <MediaDialog insertion={insertion} onClose={onClose} follow={follow} />
  ) : (
    <TextDialog insertion={insertion} onClose={onClose} />
  )
}

/** Makes a clip or sound for the Cut. What is on its way when the dialog closes still finds its place. */
function MediaDialog({ insertion, onClose, follow }: DialogProps<MediaInsertion> & { follow: Follow }) {
  const { place, usualLength, dialog } = insertion
  const { type, owner } = place
  const copy = useStudioCopy()
  // A ref, so that keep reads the length of the latest request when the result arrives, without a
  // render in between.
  const length = useRef(usualLength)

  const keep = async (address: string) => {
    if (await placeMadeMedia(address, place, length.current)) onClose()
    else toast(copy('What you have made for the Cut is ready. You find it among the media of its movie.'))
    // Follows both outcomes, so a medium that found no place in the Cut is still in the gallery,
    // as the toast promises.
    await addEntityGalleryMedia(owner, type, address)
  }
  const generation = useButtonGeneration({
    type,
    isOpen: true,
    onSent: ignore,
    callbacks: { joinsGallery: true, onGenerated: keep },
  })
  const generate = async (request: GenerationRequest) => {
    // A request for 8 seconds stores 8. One without a length falls back to usualLength, which may
    // be undefined as well.
    length.current = requestedDuration(request) ?? usualLength
    const result = await follow(generation.generate(request))
    // An empty result is passed on without an error. Only a result from which no medium can be
    // read throws.
    if (result && !toGeneratedMedia(type, result)) throw new Error(withoutAddress[type])
    return result
  }
  return (
    <AIGenerateModal
      {...dialog}
      {...owner}
      isOpen
      onClose={onClose}
      type={type}
      purpose="gallery"
      onGenerate={generate}
      onCancel={generation.cancel}
    />
  )
}

/** Writes words that are shown on the picture. Only those that somebody takes reach the Cut. */
function TextDialog({ insertion, onClose }: DialogProps<TextInsertion>) {
  const generation = useButtonGeneration({
    type: 'content',
    isOpen: true,
    onSent: ignore,
    callbacks: { onGenerated: ignore },
  })
  return (
    <AIGenerateModal
      {...insertion.dialog}
      {...insertion.owner}
      isOpen
      onClose={onClose}
      type="content"
      purpose="gallery"
      onGenerate={generation.generate}
      onSelectGeneratedText={(written) => applyAiText(insertion, written)}
    />
  )
}
