import { CircleHelp } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Popover, PopoverContent, PopoverTrigger } from './popover'

interface HintButtonProps {
  /** What it tells about, as that is called on the screen. */
  about: string
  hint: string
}

/**
 * A question mark that explains what stands beside it. Fingers and keys can't rest on it as a pointer
 * does, so a press opens it, too, and then it stays.
 */
export function HintButton({ about, hint }: HintButtonProps) {
  const copy = useStudioCopy()
  return (
    <Popover>
      <PopoverTrigger
        openOnHover
        delay={0}
        aria-label={copy('About {0}', about)}
        aria-description={hint}
        className="grid size-5 shrink-0 place-items-center rounded-full text-ink-2 hover:text-ink"
      >
        <CircleHelp aria-hidden className="size-3.5" />
      </PopoverTrigger>
      <PopoverContent
        initialFocus={false}
        align="center"
        aria-label={copy('About {0}', about)}
        className="max-w-72 px-3 py-2 text-ui-12 text-pretty"
      >
        {hint}
      </PopoverContent>
    </Popover>
  )
}
