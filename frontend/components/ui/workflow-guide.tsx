/*
 * Puts a help button on the page that opens a short numbered guide, with a link to a longer
 * article below it. The texts lie in one table, and `kind` picks the entry; the popover itself is
 * the same for each. It is built from the dropdown menu, which looks after opening and closing.
 */
import { CircleHelp } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { wikiArticleHref } from '@/frontend/lib/studio-frame/guides/contextual-wiki'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from './dropdown-menu'
import { StudioButton } from './studio-button'
import { Tooltip } from './tooltip'

/**
 * The keys are the values that `kind` accepts, so a further guide needs only an entry with the
 * same four fields. The steps are numbered by their order here. Each one also serves as its own
 * React key, so no two steps of a guide may be the same. `article` is what `wikiArticleHref` turns
 * into the link.
 */
const guides = {
  room: {
    name: text('Scene workflow guide'),
    title: text('From layout to finished set'),
    steps: [
      text('Name objects, set their meaning and style, then save the layout.'),
      text('Frame overlapping cameras. Prepare pictures and review every view.'),
      text('Review the separate Draft or Refined quote before reconstructing.'),
      text('Inspect the saved set, then record and hand off a camera video.'),
    ],
    article: 'tutorial-room',
  },
  generation: {
    name: text('Generation workflow guide'),
    title: text('Before you generate'),
    steps: [
      text('Say what should be seen or heard. Short, plain sentences work best.'),
      text('Add references for faces, places and styles that have to stay the same.'),
      text('Choose the model and the format, and look at the price.'),
      text('Compare the results, and keep only what you will use.'),
    ],
    article: 'image-video-audio-generation',
  },
}

/** Tells in short how a set is built, or how something is generated. */
export function WorkflowGuidePopover({ kind }: { kind: keyof typeof guides }) {
  const copy = useStudioCopy()
  const { name, title, steps, article } = guides[kind]
  // Tooltip, menu trigger and button are nested through `render`, so that one button carries the
  // behaviour of all three. Its icon is hidden from screen readers, which is why the name is given
  // as `aria-label` besides the tooltip.
  return (
    <DropdownMenu>
      <Tooltip label={copy(name)}>
        <DropdownMenuTrigger render={<StudioButton variant="ghost" iconOnly aria-label={copy(name)} />}>
          <CircleHelp aria-hidden />
        </DropdownMenuTrigger>
      </Tooltip>
      <DropdownMenuContent align="end" className="w-80 max-w-[calc(100vw-2rem)] text-ui-13">
        <div className="px-3 pt-3 pb-2">
          <h3 className="font-semibold">{copy(title)}</h3>
          <ol className="mt-3 flex list-decimal flex-col gap-2 pl-5 text-ink-2 marker:text-ink-2">
            {steps.map((step) => (
              <li key={step}>{copy(step)}</li>
            ))}
          </ol>
        </div>
        <DropdownMenuSeparator />
        <DropdownMenuItem render={<Link href={wikiArticleHref(article)} />}>
          {copy('Open illustrated reference')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
