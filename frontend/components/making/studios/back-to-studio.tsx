import { ArrowLeft } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Leads back to where a result came from; missing where the dialog opened here. */
export function BackToStudio({ label, onBack }: { label: string; onBack?: () => void }) {
  const copy = useStudioCopy()
  return (
    onBack && (
      <StudioButton variant="ghost" size="sm" className="self-start" onClick={onBack}>
        <ArrowLeft aria-hidden />
        {copy(label)}
      </StudioButton>
    )
  )
}
