/*
 * Hands all props on to ChipListInput and fills in a translated hint if no placeholder is given;
 * an empty one counts as given.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ChipListInput, type ChipListProps } from './chip-list-input'

export function TagListInput(props: ChipListProps) {
  const copy = useStudioCopy()
  return <ChipListInput {...props} placeholder={props.placeholder ?? copy('Type and press Enter')} />
}
