/*
 * Opens a menu of things to create, each a direct link or a choice that first asks for a genre or
 * a universe. On a wide window such a choice opens a submenu beside the list; on a narrow one it
 * takes the list's place, with an item that leads back. The opened state matters only in the
 * narrow case, and both ways render the same ChoiceItems.
 */
import { ChevronDown, ChevronLeft, ChevronRight, Plus } from 'lucide-react'
import { useState } from 'react'
import { useIsAtLeast } from '@/frontend/components/studio-layout/window-width'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton, type StudioButtonLook } from '@/frontend/components/ui/studio-button'
import { GENRE_OPTIONS } from '@/frontend/lib/genres/genres'
import { onboardingTargets } from '@/frontend/lib/guides/onboarding-targets'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { CreateChoice } from './create-choices'

/**
 * Leaves the kinds that need a second list, so a link can't be stored as the opened choice.
 */
type Opened = Exclude<CreateChoice, { kind: 'link' }>

/** Everything that can be made, up to the genre or universe it is made in. */
export function HomeCreateMenu({
  choices,
  variant,
}: {
  choices: readonly CreateChoice[]
  variant?: StudioButtonLook['variant']
}) {
  const copy = useStudioCopy()
  const hasRoomBeside = useIsAtLeast(640)
  const [opened, setOpened] = useState<Opened>()
  return (
    <div data-onboarding-target={onboardingTargets.createGrid}>
      <DropdownMenu
        onOpenChange={(isOpen) => {
          // Without this reset, the next opening on a narrow window would start inside the last
          // choice instead of at the full list.
          if (!isOpen) setOpened(undefined)
        }}
      >
        <DropdownMenuTrigger render={<StudioButton variant={variant} />}>
          <Plus aria-hidden />
          {copy('Create')}
          <ChevronDown aria-hidden className="-mr-1 opacity-70" />
        </DropdownMenuTrigger>
        {/* Hardly higher with a long list than with a short one, so that it stays on its side of the button. */}
        <DropdownMenuContent className="w-56 max-sm:max-h-60">
          {opened && !hasRoomBeside ? (
            <>
              <DropdownMenuItem closeOnClick={false} onClick={() => setOpened(undefined)}>
                <ChevronLeft aria-hidden />
                {copy('Back to Create')}
              </DropdownMenuItem>
              <DropdownMenuSeparator />
              <ChoiceItems choice={opened} />
            </>
          ) : (
            choices.map((choice) => {
              // A link needs no second step, so it is the same at each width. Returning here also
              // narrows the type of choice to Opened for the code below.
              if (choice.kind === 'link') {
                return (
                  <LinkItem key={choice.key} href={choice.href}>
                    {copy(choice.label)}
                  </LinkItem>
                )
              }
              // The narrow item keeps the menu open on a click, because the second list has to
              // appear inside that same menu.
              return hasRoomBeside ? (
                <DropdownMenuSub key={choice.key}>
                  <DropdownMenuSubTrigger>{copy(choice.label)}</DropdownMenuSubTrigger>
                  <DropdownMenuSubContent className="max-h-80 w-56">
                    <ChoiceItems choice={choice} />
                  </DropdownMenuSubContent>
                </DropdownMenuSub>
              ) : (
                <DropdownMenuItem key={choice.key} closeOnClick={false} onClick={() => setOpened(choice)}>
                  {copy(choice.label)}
                  <ChevronRight aria-hidden className="-mr-0.5 ml-auto" />
                </DropdownMenuItem>
              )
            })
          )}
        </DropdownMenuContent>
      </DropdownMenu>
    </div>
  )
}

/**
 * Serves the submenu and the narrow view alike. A kind other than genre must be universe here,
 * which is why choice.options can be read.
 */
function ChoiceItems({ choice }: { choice: Opened }) {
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
 * Options with an empty value are dropped; the first item already opens the form without a genre.
 * Values are encoded for the query: 'a & b' would become 'a%20%26%20b', so that its ampersand
 * can't start another parameter.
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
 * Names are shown as they are, not passed through copy as the genre labels are.
 */
function UniverseChoiceItems({ options }: Pick<Extract<Opened, { kind: 'universe' }>, 'options'>) {
  return options.map(({ id, name, href }) => (
    <LinkItem key={id} href={href}>
      {name}
    </LinkItem>
  ))
}

/** The form leads back here. */
function LinkItem({ href, children }: { href: string; children: string }) {
  // The menu item is rendered as the link itself, so the whole row navigates. Long text is cut off
  // by the truncate class, as the menu has a fixed width.
  return (
    <DropdownMenuItem render={<Link href={withBackTo(href, '/studio')} />}>
      <span className="truncate">{children}</span>
    </DropdownMenuItem>
  )
}
