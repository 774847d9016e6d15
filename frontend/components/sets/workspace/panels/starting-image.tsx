/*
 * Offers a text field from which a first picture can be ordered. The button starts no drawing: it
 * asks for a price through the shared set work, with the text and the grid that belongs to the
 * chosen format.
 */
import { useId } from 'react'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { Label } from '@/frontend/components/ui/label'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { targetGrids } from '@/frontend/lib/sets/building/set-job-request'
import type { SetReferences } from '@/frontend/lib/sets/building/use-set-references'
import { useSetWork } from '../set-work'

/** Has a first picture drawn, for places of which there is none. */
export function StartingImage({ references }: { references: SetReferences }) {
  const copy = useStudioCopy()
  // Ties the label to its field with an id that stays unique if the component stands on the page
  // more than once.
  const id = useId()
  const { isLocked, askPrice } = useSetWork()
  // The text lives in `references`, not here, so it outlasts this component and opens the panel at
  // once when there already is some. Spaces alone do not enable the button, but the text is sent
  // untrimmed.
  const { prompt, setPrompt, format } = references
  return (
    <EmptyStatePanel
      summary={copy('Generate a starting image')}
      defaultOpen={prompt !== ''}
      className="-mx-2 w-[calc(100%+1rem)]"
    >
      <div className="flex flex-col items-start gap-2 px-2 py-2">
        <Label htmlFor={id}>{copy('Describe the set')}</Label>
        <Textarea
          id={id}
          value={prompt}
          maxLength={4000}
          disabled={isLocked}
          placeholder={copy('Describe the set, lighting, and camera viewpoint…')}
          onChange={(event) => setPrompt(event.target.value)}
        />
        <StudioButton
          disabled={isLocked || !prompt.trim()}
          onClick={() =>
            void askPrice({ task: 'atlasTextToImage', prompt, target_grid: targetGrids[format] })
          }
        >
          {copy('Review image price')}
        </StudioButton>
      </div>
    </EmptyStatePanel>
  )
}
