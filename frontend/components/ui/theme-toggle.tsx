/*
 * A button that switches between light and dark. It goes by the theme on show, not by the stored
 * choice, so a press while following the system replaces that with a fixed theme.
 */
import { Moon, Sun } from 'lucide-react'
import type { ComponentProps } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { useTheme } from './theme-provider'

export function ThemeToggle({ className, onClick, ...attributes }: ComponentProps<'button'>) {
  const copy = useStudioCopy()
  const { resolvedTheme, setTheme } = useTheme()
  const isLight = resolvedTheme === 'light'
  // The icon shows where a press leads: a moon while it is light.
  const Icon = isLight ? Moon : Sun
  return (
    <button
      type="button"
      aria-label={copy('Toggle theme')}
      onClick={(event) => {
        // Comes before the caller's own handler, which therefore cannot prevent the switch.
        setTheme(isLight ? 'dark' : 'light')
        onClick?.(event)
      }}
      className={cn(
        'inline-flex size-8 shrink-0 items-center justify-center rounded-full text-ink-2',
        'transition-colors duration-150 hover:bg-ink/7 hover:text-ink motion-reduce:transition-none',
        className,
      )}
      {...attributes}
    >
      <Icon className="size-4" aria-hidden />
    </button>
  )
}
