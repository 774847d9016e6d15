/*
 * Collects an edit of the chosen views and asks for its price. Marks, mode and description are
 * kept in the shared set work, so the panel holds no edit state of its own. On each render
 * `editOf` turns them into the fields of the request and into the flags that decide which controls
 * are shown or enabled. Changes go back through `choose` and `describeEdit`, which leads to the
 * next render.
 */
import { useEffect, useId, useRef } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { Label } from '@/frontend/components/ui/label'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { EditRegion } from '@/frontend/lib/sets/building/set-job-request'
import { type EditMarks, editOf, wholeView } from '@/frontend/lib/sets/building/view-edit'
import { useSetWork } from '../set-work'
import { EditRegionArea } from './edit-region-area'

/** Tells what is to change in the chosen views: a part of each, or the look of all. */
export function ViewEditPanel({ jobId }: { jobId: string }) {
  const copy = useStudioCopy()
  const promptId = useId()
  const panel = useRef<HTMLElement>(null)
  // It opens below what fits on most screens.
  useEffect(() => {
    // Runs once, when the panel appears, so later changes do not move the page. The second `?.`
    // covers surroundings such as jsdom, where elements lack this method.
    panel.current?.scrollIntoView?.({ block: 'start', behavior: 'smooth' })
  }, [])
  const work = useSetWork()
  // `views` and `frames` run in parallel: the view at one position belongs to the frame number at
  // the same position.
  const { views, frames, choices, choose, editPrompt: prompt, describeEdit, isLocked, askPrice } = work
  const { marks } = choices
  // Gets the whole set work because the result depends on the chosen views as well as on the
  // marks. Two views from different places with depth, for example, give `return_depth` true, and
  // a single one without depth gives false.
  const { hasDepth, isMasked, isMarked, edit } = editOf(work, marks, prompt)
  // Lays the changes over the marks of this render, so the fields not named survive. Two calls
  // within one render would both start from the same marks, and the second would undo the first.
  const change = (changes: Partial<EditMarks>) => choose({ marks: { ...marks, ...changes } })
  // Regions are stored under the frame number, not the position on the screen, so an area stays
  // with its picture when other views are chosen. With frames 3 and 4, marking the second view
  // writes to key 4 and leaves key 3 as it was.
  const mark = (frame: number) => (region: EditRegion) =>
    change({ regions: { ...marks.regions, [frame]: region } })
  // Asks for the price and orders nothing yet. The frames are copied into a new array, and `edit`
  // adds the mode, the prompt and the other fields that `editOf` worked out.
  const generate = () =>
    void askPrice({
      task: 'atlasChisel',
      source_job_id: jobId,
      source_frames: [...frames],
      ...edit,
    })

  return (
    <section
      ref={panel}
      aria-label={copy('Edit selected views')}
      className="flex w-full scroll-mt-16 flex-col items-start gap-4"
    >
      <div className="flex flex-wrap gap-2">
        <ChipButton
          label={copy('Edit regions')}
          selected={isMasked}
          disabled={isLocked}
          onClick={() => change({ mode: 'masked' })}
        />
        <ChipButton
          label={copy('Restyle scene')}
          selected={!isMasked}
          disabled={isLocked || !hasDepth}
          onClick={() => change({ mode: 'restyle' })}
        />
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
            <li key={frames[index]} className="flex flex-col items-start gap-2">
              <span className="text-ui-12 text-ink-2">
                {copy('View {0} · drag a box to edit', index + 1)}
              </span>
              <div className="w-full">
                <EditRegionArea
                  view={view}
                  number={index + 1}
                  region={marks.regions[frames[index] ?? 0]}
                  disabled={isLocked}
                  onMark={mark(frames[index] ?? 0)}
                />
              </div>
              <StudioButton
                variant="ghost"
                size="sm"
                disabled={isLocked}
                onClick={() => mark(frames[index] ?? 0)(wholeView)}
              >
                {copy('Select whole view {0}', index + 1)}
              </StudioButton>
            </li>
          ))}
        </ol>
      )}
      {isMasked && hasDepth && (
        <ChipButton
          label={copy('Keep geometry')}
          selected={edit.keep_geometry}
          disabled={isLocked}
          onClick={() => change({ keepsGeometry: !marks.keepsGeometry })}
        />
      )}
      <div className="w-full">
        <Label htmlFor={promptId}>{copy('Describe the scene edit')}</Label>
        <Textarea
          id={promptId}
          value={prompt}
          maxLength={4000}
          disabled={isLocked}
          placeholder={copy('Describe the desired scene, objects, materials and lighting…')}
          onChange={(event) => describeEdit(event.target.value)}
          className="mt-2"
        />
      </div>
      <p className="text-ui-12 text-ink-2">
        {edit.return_depth
          ? copy('These translated views will return depth for reconstruction.')
          : copy(
              'This edit returns images. Select at least two translated views for depth and reconstruction.',
            )}
      </p>
      <StudioButton variant="primary" disabled={isLocked || !prompt.trim() || !isMarked} onClick={generate}>
        {copy('Review edit price')}
      </StudioButton>
    </section>
  )
}
