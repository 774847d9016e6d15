/*
 * Turns a save status into an icon and a translated label. The retry button needs both an error
 * and an `onRetry`, so a caller without a way to retry shows the label alone.
 */
import { Check, CircleDashed } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { saveStatusLabels, type WriterSaveStatus } from '@/frontend/lib/writing/scripts/script-status'
import { TextButton } from './text-button'

/** Whether a script is safe, in a word. */
export function SaveStatus({ status, onRetry }: { status: WriterSaveStatus; onRetry?: () => void }) {
  const copy = useStudioCopy()
  const isWorking = status === 'saving' || status === 'loading'
  // Every status but “saved” gets the circle: it spins while working and stands still otherwise,
  // also for an error.
  const Icon = status === 'saved' ? Check : CircleDashed
  return (
    <>
      <Icon aria-hidden className={isWorking ? 'size-3.5 motion-safe:animate-spin' : 'size-3.5'} />
      <span className={status === 'error' ? 'text-fault' : undefined}>{copy(saveStatusLabels[status])}</span>
      {status === 'error' && onRetry && <TextButton onClick={onRetry}>{copy('Try again')}</TextButton>}
    </>
  )
}
