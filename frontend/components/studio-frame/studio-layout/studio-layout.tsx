/*
 * Puts the header, drawer, launcher, assistant and guides around a page and holds the state they
 * share. The path and the `tab` in the query choose a frame, which sets the classes of the main
 * area and decides whether there is a header at all. Scrolling, moving by hand, focus mode and
 * open menus are combined into one visibility, which moves the header and the padding of the page
 * together. Children only receive flags and callbacks, so opening or closing any of these parts
 * runs through the state here.
 */
import { type ReactNode, useRef, useState } from 'react'
import { useOverviewCardReveal } from '@/frontend/components/studio-frame/card-reveal/use-overview-card-reveal'
import { StudioLauncher } from '@/frontend/components/studio-frame/launcher/studio-launcher'
import { PageGuideTour } from '@/frontend/components/studio-frame/page-guides/page-guide-tour'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useUserProfile } from '@/frontend/lib/account/user-profile'
import { useSaveOnQuitting } from '@/frontend/lib/autosave/unsaved-work'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { usePathname, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { useScrollMemory } from '@/frontend/lib/navigation/scroll-memory'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { BrowseDrawerOnDemand } from './browse-drawer-on-demand'
import { useIsInFocusMode } from './focus-mode'
import { FramePart } from './frame-part'
import { HeaderHandle } from './header-handle'
import { frameClasses, pageFrame } from './page-frame'
import { usePageState } from './page-state'
import { RavoPanelOnDemand } from './ravo-panel-on-demand'
import { ServiceWorkerRegistrar } from './service-worker-registrar'
import { SetBuilderHost } from './set-builder-host'
import { StudioHeader } from './studio-header'
import { useAvatarSync } from './use-avatar-sync'
import { useFrameKey } from './use-frame-key'
import { useHeaderVisibility } from './use-header-visibility'
import { useRavoPanel } from './use-ravo-panel'
import { useSigningOut } from './use-signing-out'
import './studio-layout.css'

/**
 * Loaded apart from the frame, since it is drawn only while `isAsking` is true, and few visits
 * need the question.
 */
const SignOutQuestion = lazyScreen(() => import('./sign-out-question'), 'SignOutQuestion', '')

/** The frame around every signed-in page. */
export function StudioLayout({ children }: { children: ReactNode }) {
  const { language } = useLanguage()
  const { data: session } = useDesktopSession()
  // The picture of the profile goes before that of the session, which fills in while the profile
  // has none or is still loading. The sync below then carries the profile's picture into the
  // session too.
  const { data: profile } = useUserProfile()
  useAvatarSync(profile?.avatar)

  const path = usePathname()
  const search = useSearchParams()
  // One name steers several things: the classes for `main` and its content, the `data-frame`
  // attribute the styles can use, and below whether the header exists.
  const frame = pageFrame(path, search.get('tab'))
  const { main, content } = frameClasses[frame]

  // Tells the header which scrolling counts: that of the document and of elements inside this
  // area. A list scrolled in the launcher or a menu lies outside it and leaves the header alone.
  const mainArea = useRef<HTMLElement>(null)
  const { isShown, moveByHand, onReturn } = useHeaderVisibility(mainArea)
  const [isLauncherOpen, setLauncherOpen] = usePageState(false)
  const [isDrawerOpen, setDrawerOpen] = usePageState(false)
  // One flag for all menus of the header, set through `onPopoverOpenChange` by the breadcrumbs,
  // the guides and the account menu alike.
  const [isMenuOpen, setMenuOpen] = usePageState(false)
  // A counter instead of a flag, so that each request changes the prop: two replays in a row go 0,
  // 1, 2, and nobody has to set it back in between.
  const [replayToken, setReplayToken] = useState(0)
  const isFocused = useIsInFocusMode()
  // Whatever was opened from the header keeps it in view, or an open menu would lose the bar it
  // hangs from. With `isShown` false and a menu open this is true; in focus mode with nothing open
  // it is false, even if `isShown` is true.
  const isHeaderVisible = (isShown && !isFocused) || isMenuOpen || isLauncherOpen || isDrawerOpen
  // Without a header the drawer, the assistant's panel and the margins that make room for them go
  // too. The launcher stays, as its shortcut needs no button.
  const hasHeader = frame !== 'assistant'
  // A second press closes the launcher again. The hook calls the newest callback, so
  // `isLauncherOpen` is never the value of an earlier render.
  useFrameKey(() => setLauncherOpen(!isLauncherOpen))
  // Belongs in the frame alone: the hook closes the panel for every reader when it unmounts, and a
  // second caller would answer the same shortcut, flipping the flag twice.
  const [isRavoOpen, setRavoOpen] = useRavoPanel()
  // `onReturn` records the restored position as the new starting point. Otherwise the jump back
  // down the page would count as scrolling and hide the header.
  useScrollMemory(onReturn)
  useSaveOnQuitting()
  // `begin` saves first and signs out without a question if nothing is left. Only otherwise does
  // `isAsking` turn true, and then `end` signs out anyway while `stay` just takes the question
  // away.
  const signingOut = useSigningOut()
  // Both go on the same element around the page. The click is taken in the capture phase, so it is
  // seen before the React handlers within the page run.
  const { contentRef, onContentClick } = useOverviewCardReveal(path)

  return (
    <ServiceWorkerRegistrar>
      <div lang={language} className="flex min-h-dvh flex-col">
        {hasHeader && (
          <FramePart>
            <StudioHeader
              isAdmin={session?.isAdmin === true}
              userName={session?.user.name}
              userImage={normalizeMediaUrl(profile?.avatar) || normalizeMediaUrl(session?.user.image)}
              isShellVisible={isHeaderVisible}
              isRavoOpen={isRavoOpen}
              isBrowseDrawerOpen={isDrawerOpen}
              onToggleBrowseDrawer={() => setDrawerOpen(!isDrawerOpen)}
              onOpenLauncher={() => setLauncherOpen(true)}
              onOpenRavo={() => setRavoOpen(!isRavoOpen)}
              onReplayGuide={() => setReplayToken((token) => token + 1)}
              onPopoverOpenChange={setMenuOpen}
              onSignOut={() => void signingOut.begin()}
            />
            {!isFocused && (
              <HeaderHandle
                isHeaderShown={isHeaderVisible}
                onHide={() => moveByHand(false)}
                onShow={() => moveByHand(true)}
              />
            )}
          </FramePart>
        )}
        {signingOut.isAsking && (
          <FramePart>
            <SignOutQuestion onSignOut={signingOut.end} onStay={signingOut.stay} />
          </FramePart>
        )}
        <FramePart>
          <StudioLauncher open={isLauncherOpen} onOpenChange={setLauncherOpen} />
        </FramePart>
        <FramePart>
          <BrowseDrawerOnDemand open={isDrawerOpen && hasHeader} onClose={() => setDrawerOpen(false)} />
        </FramePart>
        {hasHeader && (
          <FramePart>
            <RavoPanelOnDemand open={isRavoOpen} onClose={() => setRavoOpen(false)} />
          </FramePart>
        )}
        <main
          ref={mainArea}
          data-frame={frame}
          className={cn(
            'flex min-w-0 grow flex-col overflow-x-clip transition-[margin] duration-200 ease-out motion-reduce:transition-none',
            hasHeader && 'ravo-panel-push browse-drawer-push',
            main,
          )}
        >
          <div
            ref={contentRef}
            onClickCapture={onContentClick}
            data-onboarding-target={onboardingTargets.pagePrimary}
            className={cn(
              'flex grow flex-col transition-[padding-top] duration-200 ease-out [overflow-anchor:none] motion-reduce:transition-none',
              hasHeader && (isHeaderVisible ? 'pt-15 [--page-top:--spacing(15)]' : 'pt-2 [--page-top:0px]'),
              content,
            )}
          >
            {children}
          </div>
        </main>
        <FramePart>
          <SetBuilderHost />
        </FramePart>
        <FramePart>
          <PageGuideTour pathname={path} replayToken={replayToken} />
        </FramePart>
      </div>
    </ServiceWorkerRegistrar>
  )
}
