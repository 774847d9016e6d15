/*
 * Draws the "Create" dropdown from a list of choices. A choice of kind `link` is an item at once,
 * while the other kinds open a further level that lists genres or universes. All paths end in a
 * `LinkItem`, so the menu creates nothing itself: it leads to a form and adds the way back to the
 * studio home.
 */
import { ChevronDown, Plus } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { MenuBranch, MenuLevels } from '@/frontend/components/ui/menu-levels'
import { StudioButton, type StudioButtonLook } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { GENRE_OPTIONS } from '@/frontend/lib/worlds/genres/genres'
import type { CreateChoice } from './create-choices'

/** Everything that can be made, up to the genre or universe it is made in. */
export function HomeCreateMenu({
  choices,
  variant,
}: {
  /**
   * The labels are expected in English, since they are translated here on rendering. The order of
   * the list is the order in the menu.
   */
  choices: readonly CreateChoice[]
  variant?: StudioButtonLook['variant']
}) {
  const copy = useStudioCopy()
  return (
    <div data-onboarding-target={onboardingTargets.createGrid}>
      <DropdownMenu>
        <DropdownMenuTrigger render={<StudioButton variant={variant} />}>
          <Plus aria-hidden />
          {copy('Create')}
          <ChevronDown aria-hidden className="-mr-1 opacity-70" />
        </DropdownMenuTrigger>
        {/* Hardly higher with a long list than with a short one, so that it stays on its side of the button. */}
        <DropdownMenuContent className="w-56 max-sm:max-h-60">
          <MenuLevels backLabel={copy('Back to Create')}>
            {choices.map((choice) =>
              choice.kind === 'link' ? (
                <LinkItem key={choice.key} href={choice.href}>
                  {copy(choice.label)}
                </LinkItem>
              ) : (
                <MenuBranch key={choice.key} label={copy(choice.label)}>
                  <ChoiceItems choice={choice} />
                </MenuBranch>
              ),
            )}
          </MenuLevels>
        </DropdownMenuContent>
      </DropdownMenu>
    </div>
  )
}

/**
 * `Exclude` keeps plain links out, so whatever isn't a genre choice must have `options`. A further
 * kind without them would no longer compile here, which is the reminder to give it a level of its
 * own.
 */
function ChoiceItems({ choice }: { choice: Exclude<CreateChoice, { kind: 'link' }> }) {
  const copy = useStudioCopy()
  return (
    <>
      <DropdownMenuLabel>
        {copy(choice.kind === 'genre' ? 'Pick a genre' : 'In which universe?')}
      </DropdownMenuLabel>
      <DropdownMenuSeparator />
      {choice.kind === 'genre' ? <GenreChoiceItems /> : <UniverseChoiceItems options={choice.options} />}
    </>
  )
}

/**
 * The first item opens the form with no genre set. The option with an empty value is left out of
 * the list below it, as it would only repeat that with a bare `?genre=`. Encoding keeps a value
 * with spaces or an ampersand together as one parameter.
 */
function GenreChoiceItems() {
  const copy = useStudioCopy()
  return (
    <>
      <LinkItem href="/studio/universes/new">{copy('Type your own…')}</LinkItem>
      <DropdownMenuSeparator />
      {GENRE_OPTIONS.filter(({ value }) => value).map(({ value, label }) => (
        <LinkItem key={value} href={`/studio/universes/new?genre=${encodeURIComponent(value)}`}>
          {copy(label)}
        </LinkItem>
      ))}
    </>
  )
}

/**
 * Names of universes don't go through `copy`, because they are a person's own words. The id serves
 * as key, since two universes may have the same name.
 */
function UniverseChoiceItems({ options }: Pick<Extract<CreateChoice, { kind: 'universe' }>, 'options'>) {
  return options.map(({ id, name, href }) => (
    <LinkItem key={id} href={href}>
      {name}
    </LinkItem>
  ))
}

/** The form leads back here. */
function LinkItem({ href, children }: { href: string; children: string }) {
  // The address may already have a query, as the genre links do, so the way back has to be joined
  // to it. The menu has a fixed width, and the span cuts a long name short instead of wrapping it.
  return (
    <DropdownMenuItem render={<Link href={withBackTo(href, '/studio')} />}>
      <span className="truncate">{children}</span>
    </DropdownMenuItem>
  )
}
