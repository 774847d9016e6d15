import { Sparkles } from 'lucide-react'
import { PlaceSets, type PlaceSetsProps } from '@/frontend/components/sets/workspace/place-sets'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface BuildSetControlProps extends PlaceSetsProps {
  onOpen: () => void
  /** People come back to a set that is being built, so the button stays on. */
  isBuilding: boolean
  disabled: boolean
}

/** Builds sets of a place, and opens those that it has. */
export function BuildSetControl({ onOpen, isBuilding, disabled, ...sets }: BuildSetControlProps) {
  const copy = useStudioCopy()
  return (
    <>
      <StudioButton variant="primary" aria-busy={isBuilding} disabled={disabled} onClick={onOpen}>
        {isBuilding ? <Spinner size="sm" /> : <Sparkles aria-hidden />}
        {copy('Build a set')}
      </StudioButton>
      <PlaceSets {...sets} />
    </>
  )
}
