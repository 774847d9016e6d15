/*
 * Lays out the settings sections in one scrolling column beside a nav that follows the scroll. The
 * session decides whether the admin section exists, and that one flag governs both the nav entry
 * and the section itself. The filtered section list feeds the scroll spy, whose active section and
 * pick handler go on to the nav.
 */
import { AccountSettings } from '@/frontend/components/account/settings/account-settings'
import { AdminSection } from '@/frontend/components/account/settings/admin-section'
import { ConnectionsSection } from '@/frontend/components/account/settings/connections-section'
import { CreativeSection } from '@/frontend/components/account/settings/creative-section'
import { SettingsSectionNav } from '@/frontend/components/account/settings/settings-section-nav'
import { settingsSections } from '@/frontend/components/account/settings/settings-sections'
import { StoragePlanSection } from '@/frontend/components/account/settings/storage-plan-section'
import { useArrivalAtSection } from '@/frontend/components/account/settings/use-arrival-at-section'
import { useSettingsScrollSpy } from '@/frontend/components/account/settings/use-settings-scroll-spy'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

/** A person's account, plan and connections, and how the Studio looks and sounds. */
export function SettingsPage() {
  const copy = useStudioCopy()
  // Strict comparison makes a session with no data yet count as not admin, so the admin section
  // appears only once the session says so.
  const isAdmin = useDesktopSession().data?.isAdmin === true
  // Must agree with the isAdmin check in the markup below, or the nav would offer a section that
  // isn't rendered.
  const sections = settingsSections.filter(({ id }) => id !== 'admin' || isAdmin)
  // Takes the ids of the filtered list, so the spy is never asked to follow the admin section when
  // it is absent.
  const { active, pick } = useSettingsScrollSpy(
    sections.map(({ id }) => id),
    'account',
  )
  useArrivalAtSection()
  return (
    <div className="@container/settings mx-auto flex w-full max-w-[1180px] flex-col gap-5 lg:min-h-0 lg:grow">
      <StudioPageHeader
        title={copy('Settings')}
        subtitle={copy('Your account, plan and connections, and how the studio looks and sounds.')}
      />
      <div className="flex flex-col gap-x-12 gap-y-4 lg:min-h-0 lg:grow @min-[1100px]/settings:flex-row">
        <SettingsSectionNav sections={sections} active={active} onPick={pick} />
        <div className="flex min-w-0 grow flex-col gap-8 pb-8 lg:min-h-0 lg:-mx-2 lg:overflow-y-auto lg:overscroll-contain lg:px-2">
          <AccountSettings />
          <StoragePlanSection />
          <ConnectionsSection />
          <CreativeSection />
          {isAdmin && <AdminSection />}
        </div>
      </div>
    </div>
  )
}
