import { Palette } from 'lucide-react'
import { Popover, PopoverTrigger } from '@/frontend/components/ui/popover'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { ArtDirectionPopover } from './art-direction-popover'
import type { ArtDirection } from './use-art-direction'

export function ArtDirectionControl({ open, onOpenChange, ...direction }: ArtDirection) {
  const { value, hasConflict } = direction
  const copy = useStudioCopy()
  const label = copy('Art direction')
  return (
    <div data-onboarding-target={onboardingTargets.pageActions}>
      <Popover open={open} onOpenChange={onOpenChange}>
        <PopoverTrigger
          render={
            <StudioButton
              size="sm"
              aria-label={label}
              title={label}
              aria-pressed={open}
              className="aria-pressed:bg-ink/18"
            >
              <Palette aria-hidden />
              <span className="hidden @min-[1800px]/toolbar:inline">{label}</span>
              {hasConflict ? (
                <StatusDot tone="attention" title={copy('This was changed elsewhere.')} />
              ) : (
                value.trim() && (
                  <StatusDot tone="ready" title={copy('Art direction is set')} className="bg-current" />
                )
              )}
            </StudioButton>
          }
        />
        <ArtDirectionPopover {...direction} onClose={() => onOpenChange(false)} />
      </Popover>
    </div>
  )
}
