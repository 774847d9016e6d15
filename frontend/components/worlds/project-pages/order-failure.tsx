import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

const failures = {
  scene: text('Couldn’t save the scene order. Try again.'),
  chapter: text('Couldn’t save the chapter order. Try again.'),
}

/** Stands above scenes or chapters that went back to their old places. */
export function OrderFailure({ kind }: { kind: keyof typeof failures }) {
  const copy = useStudioCopy()
  return (
    <p role="alert" className="mb-4 text-ui-13 text-fault">
      {copy(failures[kind])}
    </p>
  )
}
