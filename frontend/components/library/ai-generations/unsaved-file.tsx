/*
 * Says that a generated file could not be saved, that credits for it were returned, and where to
 * find help. The first line is the last error of the failed delivery, shown untranslated; if that
 * is absent or empty, a general sentence takes its place.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { failedDelivery } from '@/frontend/lib/making/generations/generation-outcome'
import { Link } from '@/frontend/lib/navigation/navigation'

/** What to do about a file that was made and then lost. */
export function UnsavedFile({ generation }: { generation: AiGeneration }) {
  const copy = useStudioCopy()
  return (
    <div className="flex flex-col gap-1 text-fault">
      <p>{failedDelivery(generation)?.last_error || copy('The generated file could not be saved.')}</p>
      <p>
        {copy('Any credits charged for the undelivered file have been returned.')}{' '}
        <Link href="/studio/support" className="underline underline-offset-3">
          {copy('Contact support')}
        </Link>{' '}
        {copy('if you need help.')}
      </p>
    </div>
  )
}
