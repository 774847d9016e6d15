/*
 * Puts a short numbered guide behind an icon button. The steps stay in English at module level and
 * go through `copy` during rendering, because `copy` comes from a hook and can't be had out here.
 */
import { CircleHelp } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/**
 * The array order gives the list its numbers. Each sentence is also the React key of its row, so
 * no two may be alike.
 */
const steps = [
  text('Name objects, set their meaning and style, then save the layout.'),
  text('Frame overlapping cameras. Prepare pictures and review every view.'),
  text('Review the separate Draft or Refined quote before reconstructing.'),
  text('Inspect the saved set, then record and hand off a camera video.'),
]

/** Tells in short how a set is built. */
export function WorkflowGuidePopover() {
  const copy = useStudioCopy()
  // Serves as both tooltip and `aria-label`: the button shows nothing but an icon that is hidden
  // from screen readers, so without the label it would have no name.
  const name = copy('Scene workflow guide')
  return (
    <DropdownMenu>
      <Tooltip label={name}>
        <DropdownMenuTrigger render={<StudioButton variant="ghost" iconOnly aria-label={name} />}>
          <CircleHelp aria-hidden />
        </DropdownMenuTrigger>
      </Tooltip>
      <DropdownMenuContent align="end" className="w-80 max-w-[calc(100vw-2rem)] p-4 text-ui-13">
        <h3 className="font-semibold">{copy('From layout to finished set')}</h3>
        <ol className="mt-3 flex list-decimal flex-col gap-2 pl-5 text-ink-2 marker:text-ink-2">
          {steps.map((step) => (
            <li key={step}>{copy(step)}</li>
          ))}
        </ol>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
