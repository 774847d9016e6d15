import { useState } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { defaultLooks, themeDirectionText } from '@/frontend/lib/making/looks/art-direction-looks'
import { BUILTIN_IMAGE_THEMES } from '@/frontend/lib/making/looks/built-in-looks'
import type { StudioTheme } from '@/frontend/lib/making/looks/studio-theme'

export interface LooksProps {
  /** What is written now. */
  value: string
  onChange: (text: string) => void
}

export function ArtDirectionPresets(props: LooksProps) {
  const copy = useStudioCopy()
  const [isShowingAll, setIsShowingAll] = useState(false)
  return (
    <section aria-label={copy('Art direction presets')}>
      <div className="flex items-center justify-between">
        <h3 className="text-ui-12 font-medium">{copy('Presets')}</h3>
        <StudioButton variant="ghost" size="sm" onClick={() => setIsShowingAll(!isShowingAll)}>
          {isShowingAll ? copy('Show less') : copy('See all')}
        </StudioButton>
      </div>
      <ThemeChips {...props} looks={isShowingAll ? BUILTIN_IMAGE_THEMES : defaultLooks} />
    </section>
  )
}

/** Each puts its text in the place of what is written. */
export function ThemeChips({ value, onChange, looks }: LooksProps & { looks: readonly StudioTheme[] }) {
  const copy = useStudioCopy()
  return (
    <div className="flex flex-wrap gap-1">
      {looks.map((look) => {
        const text = themeDirectionText(look)
        return (
          <ChipButton
            key={look.id}
            label={look.source === 'builtin' ? copy(look.label) : look.label}
            selected={value.trim() === text}
            onClick={() => onChange(text)}
            className="bg-ink/5"
          />
        )
      })}
    </div>
  )
}
