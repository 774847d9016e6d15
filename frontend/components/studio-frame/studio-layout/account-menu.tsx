/*
 * Draws the round account button and the menu behind it: name, credits, links, theme, language and
 * signing out. It keeps no state of its own; the parent supplies the user and is told when the
 * menu opens or closes and when signing out is chosen. Texts come from the current language, which
 * is also set as `lang` on the button and the menu.
 */
import { Languages, LifeBuoy, LogOut, Settings, Shield, User } from 'lucide-react'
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
import { LanguageChoices } from '@/frontend/components/ui/language-menu'
import { ThemeToggle } from '@/frontend/components/ui/theme-toggle'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { Link } from '@/frontend/lib/navigation/navigation'
import { CreditsBadge } from './credits-badge'
import { FramePart } from './frame-part'

interface AccountMenuProps {
  /**
   * Decides only whether the link to the admin page is listed.
   */
  isAdmin: boolean
  userName?: string | null
  /**
   * Without an address no image is drawn, and the icon beneath it shows.
   */
  userImage?: string | null
  onSignOut: () => void
  onOpenChange?: (open: boolean) => void
}

/**
 * The name is optional too: without it the button is labelled with the menu's text alone, and the
 * menu has no heading. With "Ada" the label begins "Ada — ", followed by that text in the form it
 * takes within a sentence.
 */
export function AccountMenu({ isAdmin, userName, userImage, onSignOut, onOpenChange }: AccountMenuProps) {
  const { language, messages } = useLanguage()
  const { account } = messages

  // The theme row is a positioned box, while the toggle in it is `static`. The toggle's `after`
  // layer therefore stretches over the whole row, which is how pressing the word reaches it;
  // making the item `relative` would shrink that area to the button. `closeOnClick` is off, so the
  // menu stays open while the theme changes.
  return (
    <DropdownMenu onOpenChange={onOpenChange}>
      <DropdownMenuTrigger
        lang={language}
        aria-label={userName ? `${userName} — ${labelWithinSentence(account.menu, language)}` : account.menu}
        className="relative grid size-8 shrink-0 place-items-center overflow-hidden rounded-full bg-ink/8 text-ink-2 transition-colors hover:bg-ink/14 hover:text-ink"
      >
        <User aria-hidden className="size-4" />
        {userImage && (
          <img
            key={userImage}
            src={userImage}
            alt=""
            className="absolute inset-0 size-full object-cover"
            onError={({ currentTarget }) => {
              // Hiding the broken image uncovers the icon that lies under it. React doesn't know
              // of this change, so it would outlast a new address on the same element; the `key`
              // prevents that by creating a new image for each address.
              currentTarget.hidden = true
            }}
          />
        )}
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" lang={language} className="w-56">
        {userName && <DropdownMenuLabel className="truncate">{userName}</DropdownMenuLabel>}
        <FramePart>
          <CreditsBadge />
        </FramePart>
        <DropdownMenuSeparator />
        {isAdmin && (
          <DropdownMenuItem render={<Link href="/studio/admin" />}>
            <Shield />
            {account.admin}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem render={<Link href="/studio/profile" />}>
          <User />
          {account.settings}
        </DropdownMenuItem>
        <DropdownMenuItem render={<Link href="/studio/support" />}>
          <LifeBuoy />
          {account.support}
        </DropdownMenuItem>
        <div className="relative flex h-8 items-center gap-2 pr-0.5 pl-2 text-[14px]/[20px]">
          <Settings aria-hidden className="size-4 text-ink-2" />
          <span className="grow">{account.theme}</span>
          {/* As a row of its own it is reached with the arrow keys. Pressing the word does it, too. */}
          <DropdownMenuItem
            nativeButton
            closeOnClick={false}
            render={<ThemeToggle />}
            className="static size-8 justify-center rounded-full p-0 after:absolute after:inset-0"
          />
        </div>
        <DropdownMenuSub>
          <DropdownMenuSubTrigger>
            <Languages />
            {messages.language}
          </DropdownMenuSubTrigger>
          <DropdownMenuSubContent>
            <LanguageChoices />
          </DropdownMenuSubContent>
        </DropdownMenuSub>
        <DropdownMenuSeparator />
        <DropdownMenuItem onClick={onSignOut}>
          <LogOut />
          {account.signOut}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
