import type { ComponentProps } from 'react'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** A choice in the Direct panels, which always asks for one. */
export function DirectSelect(select: ComponentProps<typeof PlainSelect<string>>) {
  const copy = useStudioCopy()
  return <PlainSelect placeholder={copy('Choose…')} {...select} />
}
