/*
 * Takes the written direction and the style reference for the finished scene, and leads to its
 * pictures with a single button. The text is part of the layout document, so writing is an edit
 * like any other: it can be undone and makes prepared pictures stale. The button therefore first
 * prepares views and, while these still hold and everything is saved, hands them over for a price.
 */
import { useEditRunKey } from '@/frontend/components/ui/edit-run-key'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { viewsHaveDistinctPositions } from '@/frontend/lib/sets/building/atlas-camera'
import { useLayoutEditor } from './layout-editor'
import { LayoutProblem } from './layout-problem'
import { type StyleReference, StyleReferenceSelect } from './style-reference-select'

/** What the finished scene is to look like, and the way to its pictures. */
export function DirectionBar({ references }: { references: readonly StyleReference[] | undefined }) {
  const copy = useStudioCopy()
  // Its key goes along with each change of the text, so that a run of typing is undone in one step
  // and not letter by letter.
  const run = useEditRunKey()
  const { document, prepared, isBusy, isLocked, isUnsaved, edit, prepare, handOff } = useLayoutEditor()
  const { objects, cameras, prompt } = document
  // Without distinct camera positions the button stays disabled, and the notice above the field
  // says what is needed.
  const canBeBuilt = viewsHaveDistinctPositions(cameras)
  // Pictures alone are not enough: the request names the stored revision, which must be the layout
  // that was photographed.
  const isReady = prepared !== undefined && !isUnsaved
  // One has a phrase of its own and every other number, zero included, takes the plural: 4 objects
  // and 1 camera give "4 objects · 1 camera".
  const counts = [
    copy(objects.length === 1 ? '1 object' : '{0} objects', objects.length),
    copy(cameras.length === 1 ? '1 camera' : '{0} cameras', cameras.length),
  ].join(' · ')
  // A direction of blanks alone counts as none, and a layout without objects cannot be prepared.
  // The promises can be left alone, since the editor catches failures and keeps them as its
  // `problem`.
  return (
    <section
      aria-label={copy('Direct this scene')}
      className="pointer-events-auto mx-auto w-full max-w-3xl rounded-surface border border-hairline bg-popover p-3 shadow-floating"
    >
      <div className="mb-2 flex items-baseline gap-3 px-1">
        <h2 className="text-ui-13 font-medium">{copy('Direct this scene')}</h2>
        <span className="text-ui-12 text-ink-2">{prepared ? copy('Views ready to review') : counts}</span>
      </div>
      <LayoutProblem className="mb-2 px-1 text-ui-12 text-fault" />
      {!canBeBuilt && (
        <p className="mb-2 px-1 text-ui-12 text-attention">
          {copy('Add a second camera from a different position to reconstruct this scene.')}
        </p>
      )}
      <div className="flex flex-wrap items-end justify-end gap-2">
        <Textarea
          {...run.begins}
          aria-label={copy('Finished scene direction')}
          placeholder={copy('Describe the world around your layout. Materials, light, atmosphere…')}
          value={prompt}
          maxLength={4000}
          disabled={isLocked}
          onChange={({ target }) => edit((layout) => ({ ...layout, prompt: target.value }), run.key())}
          // It lies over what is being framed, so it is as low as can be while nobody writes in it.
          className="h-9 min-h-9 resize-none basis-full not-focus:overflow-hidden not-focus:text-ellipsis not-focus:whitespace-nowrap placeholder:text-ellipsis focus:h-20 studio-wide:min-w-0 studio-wide:flex-1 studio-wide:basis-0"
        />
        <StyleReferenceSelect references={references} />
        <StudioButton
          variant="primary"
          disabled={isLocked || objects.length === 0 || !canBeBuilt || !prompt.trim()}
          onClick={() => void (isReady ? handOff() : prepare())}
        >
          {isBusy && <Spinner size="sm" />}
          {copy(isBusy ? 'Preparing…' : isReady ? 'Review generation price' : 'Prepare views')}
        </StudioButton>
      </div>
    </section>
  )
}
