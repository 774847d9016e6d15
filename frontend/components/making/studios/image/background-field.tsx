/*
 * Edits the background of the next picture in words, by a place from the universe, or by a
 * reference image. Words go into the shared prompt and the image into the shared references, so a
 * chosen place can fill both. The place picker needs a universe, and its button is disabled
 * without one.
 */
import { ImagePlus, MapPin } from 'lucide-react'
import { useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { DirectionField } from './direction-text'
import { EntityPickerModal } from './entity-picker-modal'
import type { EntityPickerChoice } from './entity-pictures'
import { useImageStudioPrompt } from './image-prompt'
import { ReferenceImageField } from './reference-image-field'

/** Where the picture takes place: told, chosen from the universe, or shown. */
export function BackgroundField() {
  const copy = useStudioCopy()
  const { universeId } = useGenerationContext()
  const { prompt, references, handlePromptFieldChange } = useImageStudioPrompt()
  // Opens the place picker alone; browsing for an image runs through the references instead.
  const [isChoosing, setIsChoosing] = useState(false)
  // The image button is hidden once an image is set, as the reference field below then offers
  // browsing and removal.
  const { backgroundImageUrl, canBrowseImages, handleBrowseBackgroundImage } = references

  // The name replaces the background text, including anything typed there by hand.
  const choose = ({ name, imageUrl }: EntityPickerChoice) => {
    handlePromptFieldChange('background', name)
    // A place without a picture makes the same call as removing the reference, so the image of a
    // place chosen before doesn't stay beside the new name.
    if (imageUrl) references.setBackgroundImageUrl(imageUrl)
    else references.tellBackground()
  }
  return (
    <div className="flex flex-col gap-3">
      <DirectionField
        name="background"
        label={copy('Background')}
        description={copy('Choose a place from this universe or describe where the scene happens.')}
      />
      <div className="flex flex-wrap gap-2">
        <StudioButton size="sm" disabled={!universeId} onClick={() => setIsChoosing(true)}>
          <MapPin aria-hidden />
          {copy('Choose place')}
        </StudioButton>
        {references.showFluxImageControls && !backgroundImageUrl && (
          <StudioButton size="sm" disabled={!canBrowseImages} onClick={handleBrowseBackgroundImage}>
            <ImagePlus aria-hidden />
            {copy('Choose image')}
          </StudioButton>
        )}
      </div>
      <ReferenceImageField
        imageUrl={backgroundImageUrl}
        label={prompt.background || copy('Background reference')}
        canBrowseUniverseImages={canBrowseImages}
        onBrowse={handleBrowseBackgroundImage}
        onRemove={references.tellBackground}
      />
      <EntityPickerModal
        kind="place"
        universeId={universeId}
        open={isChoosing}
        selectedName={prompt.background}
        onClose={() => setIsChoosing(false)}
        onSelect={choose}
      />
    </div>
  )
}
