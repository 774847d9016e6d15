/*
 * Collects an edit of several views and hands it to the owner as one request. In masked mode every
 * view needs a marked region; in restyle mode the whole of each view is meant, and all of them
 * need depth. The regions, the prompt and the geometry choice live here until `generate` joins
 * them into a `ViewEdit`. Whether depth comes back follows from the cameras, not from a choice.
 */
import { useId, useState } from 'react'
import { Label } from '@/frontend/components/ui/label'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { viewFrame, viewsHaveDistinctPositions } from '@/frontend/lib/sets/atlas-camera'
import type { AtlasJobView } from '@/frontend/lib/sets/set-job'
import type { EditRegion, ViewEdit } from '@/frontend/lib/sets/set-job-request'
import { EditRegionArea } from './edit-region-area'

interface ViewEditPanelProps {
  /** All of them 1280 × 720 pixels large. Other views need a panel of their own. */
  views: readonly AtlasJobView[]
  disabled?: boolean
  /**
   * Gets the finished edit. The panel itself starts no work, and the owner can turn it off through
   * `disabled`.
   */
  onGenerate: (edit: ViewEdit) => void
}

/**
 * Covers a view from corner to corner: [0, 0, 1280, 720] for a frame of that size.
 */
const wholeView: EditRegion = [0, 0, viewFrame.width, viewFrame.height]

/** Tells what is to change in views of a set: a part of each, or the look of all. */
export function ViewEditPanel({ views, disabled = false, onGenerate }: ViewEditPanelProps) {
  const copy = useStudioCopy()
  const promptId = useId()
  const [mode, setMode] = useState<ViewEdit['edit_mode']>('masked')
  // One slot for each view, matched by index and empty until marked. The slots are made only on
  // mounting, and `mark` replaces a slot but never adds one, so the views must keep their number
  // and order as long as the panel stands.
  const [regions, setRegions] = useState<readonly (EditRegion | undefined)[]>(() =>
    views.map(() => undefined),
  )
  const [keepsGeometry, setKeepsGeometry] = useState(false)
  const [prompt, setPrompt] = useState('')

  const isMasked = mode === 'masked'
  // A single view without depth is enough to turn off restyling and to hide the choice to keep
  // geometry.
  const hasDepth = views.every((view) => view.has_linear_depth)
  // Views without a camera drop out here, so only the known cameras are compared.
  const returnsDepth = viewsHaveDistinctPositions(views.flatMap(({ camera }) => camera ?? []))
  // Leaves out views that are unmarked or whose region has no extent. With three views, one of
  // them untouched and one marked 0 wide, a single region remains; 1 < 3 keeps the button off. So
  // a masked edit goes out with one region for each view, in the order of the views.
  const marked = regions.filter(
    (region): region is EditRegion => region !== undefined && region[2] > 0 && region[3] > 0,
  )
  // Takes the place first and the region later, so each view gets a handler of its own. It builds
  // on the state before it, so two marks in quick succession both stay.
  const mark = (place: number) => (region: EditRegion) =>
    setRegions((before) => before.map((other, index) => (index === place ? region : other)))
  // A restyle sends `keep_geometry: false` whatever was chosen before; the choice itself stays in
  // state and counts again in masked mode. The prompt goes out as typed, since trimming serves
  // only to find out whether it is empty.
  const generate = () => {
    const shared = { prompt, return_depth: returnsDepth }
    onGenerate(
      isMasked
        ? { ...shared, edit_mode: 'masked', edit_regions: marked, keep_geometry: keepsGeometry }
        : { ...shared, edit_mode: 'restyle', keep_geometry: false },
    )
  }

  // Switching to restyle takes the areas off the page but leaves `regions` alone, so the marks are
  // back when somebody returns to masked mode.
  return (
    <section aria-label={copy('Edit selected views')} className="flex flex-col items-start gap-4">
      <div className="flex flex-wrap gap-2">
        <StudioButton size="sm" pressed={isMasked} disabled={disabled} onClick={() => setMode('masked')}>
          {copy('Edit regions')}
        </StudioButton>
        <StudioButton
          size="sm"
          pressed={!isMasked}
          disabled={disabled || !hasDepth}
          onClick={() => setMode('restyle')}
        >
          {copy('Restyle scene')}
        </StudioButton>
      </div>
      <p className="max-w-[72ch] text-ui-13 text-ink-2">
        {isMasked
          ? copy(
              'Mark the change in every view, including its shadows and reflections. Leave Keep geometry off to remove or reshape objects.',
            )
          : copy('Restyle all selected views using their depth. Original colors and materials are released.')}
      </p>
      {isMasked && (
        <ol className="grid w-full grid-cols-[repeat(auto-fill,minmax(min(100%,17rem),1fr))] gap-4">
          {views.map((view, index) => (
            <li key={index} className="flex flex-col items-start gap-2">
              <span className="text-ui-12 text-ink-2">
                {copy('View {0} · drag a box to edit', index + 1)}
              </span>
              <div className="w-full">
                <EditRegionArea
                  view={view}
                  number={index + 1}
                  region={regions[index]}
                  disabled={disabled}
                  onMark={mark(index)}
                />
              </div>
              <StudioButton
                variant="ghost"
                size="sm"
                disabled={disabled}
                onClick={() => mark(index)(wholeView)}
              >
                {copy('Select whole view {0}', index + 1)}
              </StudioButton>
            </li>
          ))}
        </ol>
      )}
      {isMasked && hasDepth && (
        <StudioButton
          size="sm"
          pressed={keepsGeometry}
          disabled={disabled}
          onClick={() => setKeepsGeometry(!keepsGeometry)}
        >
          {copy('Keep geometry')}
        </StudioButton>
      )}
      <div className="w-full">
        <Label htmlFor={promptId}>{copy('Describe the scene edit')}</Label>
        <Textarea
          id={promptId}
          value={prompt}
          maxLength={4000}
          disabled={disabled}
          placeholder={copy('Describe the desired scene, objects, materials and lighting…')}
          onChange={(event) => setPrompt(event.target.value)}
          className="mt-2"
        />
      </div>
      <p className="text-ui-12 text-ink-2">
        {returnsDepth
          ? copy('These translated views will return depth for reconstruction.')
          : copy(
              'This edit returns images. Select at least two translated views for depth and reconstruction.',
            )}
      </p>
      <StudioButton
        variant="primary"
        disabled={disabled || !prompt.trim() || (isMasked && marked.length < views.length)}
        onClick={generate}
      >
        {copy('Review edit price')}
      </StudioButton>
    </section>
  )
}
