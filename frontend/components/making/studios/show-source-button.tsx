import { Undo2 } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Lies over a result, and leads back to what it was made of. */
export function ShowSourceButton({ onClick }: { onClick: () => void }) {
  const copy = useStudioCopy()
  return (
    <StudioButton variant="glass" size="sm" onClick={onClick} className="absolute top-3 left-3">
      <Undo2 aria-hidden />
      {copy('Source')}
    </StudioButton>
  )
}
