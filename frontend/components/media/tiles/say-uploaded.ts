import { toast } from '@/frontend/components/ui/toast'
import type { StudioCopy } from '@/frontend/lib/language/translator'

/** Tells that files have arrived; those that haven't are told by themselves. */
export function sayUploaded(count: number, copy: StudioCopy) {
  if (count > 0) toast.success(count === 1 ? copy('File uploaded') : copy('{0} files uploaded', count))
}
