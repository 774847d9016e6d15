/*
 * A button with a plus sign for creating a scene, with its look and size left open to the place
 * that uses it. While loading it is disabled, whatever disabled says, and shows progress instead
 * of its title.
 */
import { Plus } from 'lucide-react'
import type { ComponentProps } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

interface NewSceneButtonProps extends Pick<
  ComponentProps<typeof StudioButton>,
  'variant' | 'size' | 'className' | 'disabled'
> {
  onClick: () => void
  /**
   * Blocks the click as well as changing the label, so no second scene is asked for meanwhile.
   */
  isLoading?: boolean
  /** In English. */
  title?: string
}

export function NewSceneButton({
  onClick,
  isLoading = false,
  disabled = false,
  title = text('New scene'),
  variant = 'primary',
  size = 'sm',
  className,
}: NewSceneButtonProps) {
  // Translates the title here, which is why callers must not pass one already translated.
  const copy = useStudioCopy()
  return (
    <StudioButton
      variant={variant}
      size={size}
      className={className}
      disabled={disabled || isLoading}
      onClick={onClick}
    >
      <Plus aria-hidden />
      {copy(isLoading ? 'Creating…' : title)}
    </StudioButton>
  )
}
