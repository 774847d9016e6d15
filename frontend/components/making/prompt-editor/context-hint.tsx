import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { CONTEXT_PLACEHOLDER } from '@/frontend/lib/making/prompts/prompt-context'

/** Tells how a prompt takes in the work at hand. `hint` has "{0}" where the placeholder stands. */
export function ContextHint({ hint }: { hint: string }) {
  const copy = useStudioCopy()
  const [before, after] = copy(hint).split('{0}')
  return (
    <p className="text-ui-12 text-ink-2">
      {before}
      <code className="rounded-[6px] bg-ravo/12 px-1 py-0.5 font-mono text-ui-11 text-ravo">
        {CONTEXT_PLACEHOLDER}
      </code>
      {after}
    </p>
  )
}
