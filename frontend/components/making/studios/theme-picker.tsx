/*
 * Lets a person choose a look for images or videos, from chips or from a searchable sheet.
 * `useThemes` joins the built-in looks with those saved as prompts; the sheet gets that whole
 * list, the chips get it unless quick items were passed. A choice in either place goes to the
 * parent through `onToggle`, and the active look comes back as `activeId`, so the choice itself is
 * not stored here. The sheet can also open the prompt editor with a seed that makes the new prompt
 * a theme.
 */
import { Palette, Plus } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { SearchSheet } from '@/frontend/components/ui/search-sheet'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { BUILTIN_IMAGE_THEMES, BUILTIN_VIDEO_LOOKS } from '@/frontend/lib/making/looks/built-in-looks'
import { getTemplateThemes, THEME_TEMPLATE_CATEGORY } from '@/frontend/lib/making/looks/saved-looks'
import type { StudioTheme } from '@/frontend/lib/making/looks/studio-theme'
import { useUserPrompts } from '@/frontend/lib/making/prompts/use-user-prompts'
import { cn } from '@/frontend/lib/styling/cn'
import { ChoiceChips } from './choice-chips'

/**
 * The dynamic import keeps the editor's code from loading along with the picker. It is rendered
 * only after a person asks for a new theme.
 */
const PromptEditorModal = lazyScreen(
  () => import('@/frontend/components/making/prompt-editor/prompt-editor-modal'),
  'PromptEditorModal',
  '',
)

type MediaType = 'image' | 'video'

/**
 * Indexed by medium, like `titles` and `seeds`: another `MediaType` needs an entry in all three.
 */
const builtIn = { image: BUILTIN_IMAGE_THEMES, video: BUILTIN_VIDEO_LOOKS }
const titles = { image: text('Browse image themes'), video: text('Browse video themes') }

/** The looks for a medium: the Studio's own, then the person's. */
export function useThemes(mediaType: MediaType): StudioTheme[] {
  const { data: prompts } = useUserPrompts()
  // Built-in looks lead, and the chips follow this order. The sheet groups by source instead and
  // puts the person's own first.
  return [...builtIn[mediaType], ...getTemplateThemes(prompts, mediaType)]
}

interface ThemePickerProps {
  mediaType: MediaType
  subtitle: string
  activeId?: string
  /** Applies a look, or clears the active one. */
  onToggle: (theme: StudioTheme) => void
  /** The chips, where not all looks are to be at hand. */
  quickItems?: readonly StudioTheme[]
}

export function ThemePicker({ mediaType, subtitle, activeId, onToggle, quickItems }: ThemePickerProps) {
  const copy = useStudioCopy()
  const themes = useThemes(mediaType)
  // The sheet is mounted only while this is true, so its search words are forgotten when it
  // closes.
  const [isBrowsing, setIsBrowsing] = useState(false)
  return (
    <section aria-label={copy('Themes')} className="flex flex-col gap-3">
      <div className="flex flex-col gap-0.5">
        <h4 className="text-ui-13 font-semibold">{copy('Themes')}</h4>
        <p className="text-ui-12 text-ink-2">{subtitle}</p>
      </div>
      <ChoiceChips
        label={copy('Themes')}
        choices={(quickItems ?? themes).map((theme) => ({ ...theme, label: labelOf(theme, copy) }))}
        activeId={activeId}
        onToggle={onToggle}
        onMore={() => setIsBrowsing(true)}
      />
      {isBrowsing && (
        <ThemeBrowser
          mediaType={mediaType}
          themes={themes}
          activeId={activeId}
          onSelect={onToggle}
          onClose={() => setIsBrowsing(false)}
        />
      )}
    </section>
  )
}

/**
 * Built-in labels are English texts to be translated; a person's own label is shown just as it was
 * written. Chips, cards and search all use this function, so a search matches the words that are
 * on screen.
 */
const labelOf = ({ source, label }: StudioTheme, copy: (english: string) => string) =>
  source === 'builtin' ? copy(label) : label

function ThemeBrowser({
  mediaType,
  themes,
  activeId,
  onSelect,
  onClose,
}: {
  mediaType: MediaType
  /**
   * The full list, not the matches: the count in the sheet is taken from it and stays the same
   * during a search.
   */
  themes: readonly StudioTheme[]
  activeId?: string
  onSelect: (theme: StudioTheme) => void
  onClose: () => void
}) {
  const copy = useStudioCopy()
  const [query, setQuery] = useState('')
  // The editor opens on top of the sheet, which stays open, so closing the editor leads back to
  // the themes.
  const [isWriting, setIsWriting] = useState(false)
  // Case and outer blanks do not matter: ' Noir ' becomes 'noir' and finds a theme labelled 'Neo
  // Noir'. A blank query becomes the empty string, which every label includes, so nothing is
  // filtered out.
  const wanted = query.trim().toLowerCase()
  const matching = themes.filter((theme) => labelOf(theme, copy).toLowerCase().includes(wanted))
  // Builds the cards of one source from the matches, in the order of the full list.
  const cards = (source: StudioTheme['source']) =>
    matching
      .filter((theme) => theme.source === source)
      .map((theme) => (
        <ThemeCard
          key={theme.id}
          theme={theme}
          isActive={theme.id === activeId}
          onSelect={() => {
            // This is the picker's `onToggle`, so picking the active look can clear it. The sheet
            // closes either way.
            onSelect(theme)
            onClose()
          }}
        />
      ))
  // The lengths of these two lists steer the groups below. The person's own group vanishes when it
  // is empty, while the built-in one stays and says that nothing matches. The note about having no
  // custom themes also needs a blank query, because during a search an empty list may just mean no
  // match.
  const own = cards('custom')
  const studios = cards('builtin')
  return (
    <SearchSheet
      isOpen
      onClose={onClose}
      icon={<Palette aria-hidden />}
      title={copy(titles[mediaType])}
      description={copy(
        'Look-and-feel presets applied to style and mood — scene text stays untouched. Save new ones with category Theme.',
      )}
      count={copy(themes.length === 1 ? '1 theme' : '{0} themes', themes.length)}
      query={query}
      onQueryChange={setQuery}
      searchLabel={copy('Search themes')}
      searchPlaceholder={copy('Search themes…')}
      action={
        <StudioButton onClick={() => setIsWriting(true)}>
          <Plus aria-hidden />
          {copy('New theme')}
        </StudioButton>
      }
    >
      <div className="flex flex-col gap-8">
        {own.length > 0 && <ThemeGroup title={copy('My themes')}>{own}</ThemeGroup>}
        <ThemeGroup title={copy('Built-in')}>
          {studios.length > 0 ? studios : copy('No built-in themes match.')}
        </ThemeGroup>
        {own.length === 0 && !wanted && (
          <p className="text-ui-13 text-ink-2">
            {copy(
              'No custom themes yet. Create one with category "Theme" — fill style and mood, then it shows up here.',
            )}
          </p>
        )}
      </div>
      {isWriting && (
        <PromptEditorModal
          isOpen
          onClose={() => setIsWriting(false)}
          nested
          initialPromptSeed={seeds[mediaType]}
        />
      )}
    </SearchSheet>
  )
}

const emptyLook = { style: '', mood: '' }
/**
 * The category is what lets a saved prompt show up among the person's own themes, so it comes from
 * the shared constant and not from a string typed here.
 */
const seed = { title: '', category: THEME_TEMPLATE_CATEGORY, entityType: 'general' }
/**
 * Each medium keeps its look under a different field, hence two seeds. `as const` keeps each
 * `type` a literal, where a plain object would widen it to string.
 */
const seeds = {
  image: { ...seed, type: 'image', structuredPrompt: emptyLook },
  video: { ...seed, type: 'video', structuredVideoPrompt: emptyLook },
} as const

/**
 * The children are either cards or a plain sentence, so the grid carries text styles itself.
 */
function ThemeGroup({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section aria-label={title} className="flex flex-col gap-3">
      <h3 className="text-ui-13 font-semibold">{title}</h3>
      <div className="grid grid-cols-[repeat(auto-fill,minmax(13rem,1fr))] gap-3 text-ui-13 text-ink-2">
        {children}
      </div>
    </section>
  )
}

function ThemeCard({
  theme,
  isActive,
  onSelect,
}: {
  theme: StudioTheme
  isActive: boolean
  onSelect: () => void
}) {
  const copy = useStudioCopy()
  // The card describes a look by the first of these that is filled: image style, video style,
  // movement, mood. A video look with only a movement of 'slow pan' shows that; one with none of
  // them shows just its label.
  const { imagePatch, videoPatch } = theme
  return (
    <button
      type="button"
      aria-pressed={isActive}
      onClick={onSelect}
      className={cn(pressableCardClass, 'flex flex-col gap-1 p-3 text-left', isActive && 'chosen')}
    >
      <span className="text-ui-13 font-semibold text-ink">{labelOf(theme, copy)}</span>
      <span className="line-clamp-3 text-ui-12">
        {imagePatch?.style || videoPatch?.style || videoPatch?.movement || videoPatch?.mood}
      </span>
    </button>
  )
}
