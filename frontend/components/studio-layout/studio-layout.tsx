/*
 * Sets each page between a fixed header and the edges of the window. The session feeds the account
 * menu, and the language provider sets `lang` and translates errors; the layout itself keeps no
 * state.
 */
import type { ReactNode } from 'react'
import { BrandLockup } from '@/frontend/components/ui/brand-lockup'
import { toast } from '@/frontend/components/ui/toast'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { signOut, useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { AccountMenu } from './account-menu'

/** The frame around every signed-in page. */
export function StudioLayout({ children }: { children: ReactNode }) {
  const { language, copy } = useLanguage()
  // May still be missing: the comparison with `true` below then gives no admin, and name and
  // picture stay undefined.
  const { data: session } = useDesktopSession()

  // The header is fixed and takes up no room, so `main` pads its top by 15 units against the
  // header's height of 13. Change the two together.
  return (
    <div lang={language} className="flex min-h-dvh flex-col">
      <header className="fixed inset-x-0 top-0 z-40 flex h-13 items-center justify-between bg-page/95 px-3 backdrop-blur sm:px-4">
        <Link href="/studio" className="group rounded-control">
          <BrandLockup size="sm" tagline="Studio" />
        </Link>
        <AccountMenu
          isAdmin={session?.isAdmin === true}
          userName={session?.user.name}
          userImage={session?.user.image}
          onSignOut={() => {
            signOut().catch((error: Error) => toast.error(copy(error.message)))
          }}
        />
      </header>
      <main className="flex grow flex-col px-3 pt-15 pb-6 sm:px-4 md:pb-8">{children}</main>
    </div>
  )
}
