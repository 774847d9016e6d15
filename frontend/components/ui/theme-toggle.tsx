import { Moon, Sun } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { useTheme } from './theme-provider'

export function ThemeToggle({ className }: { className?: string }) {
  const copy = useStudioCopy()
  const { resolvedTheme, setTheme } = useTheme()
  const isLight = resolvedTheme === 'light'
  const Icon = isLight ? Moon : Sun
  return (
    <button
      type="button"
      aria-label={copy('Toggle theme')}
      onClick={() => setTheme(isLight ? 'dark' : 'light')}
      className={cn(
        'inline-flex size-8 shrink-0 items-center justify-center rounded-full text-ink-2',
        'transition-colors duration-150 hover:bg-ink/7 hover:text-ink motion-reduce:transition-none',
        className,
      )}
    >
      <Icon className="size-4" aria-hidden />
    </button>
  )
}
