/*
 * Puts the ways to get in touch above the list of tickets already sent. The page holds no state
 * and reads nothing itself beyond its copy, leaving the tickets to their own component.
 */
import { StudioLink, SupportMail } from '@/frontend/components/account/public-pages/public-links'
import { SettingsRow } from '@/frontend/components/account/settings/settings-section'
import { SupportTicketList } from '@/frontend/components/account/support/support-ticket-list'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { browserHosts } from '@/settings/addresses'

/** How to reach whoever runs the Studio, and what became of it. */
export function SupportPage() {
  const copy = useStudioCopy()
  // The section takes its accessible name from the heading's id, so the two must change together.
  // The policies link shows the website's host as text, but its href is the path alone.
  return (
    <div className="mx-auto flex w-full max-w-[760px] flex-col gap-8">
      <StudioPageHeader
        title={copy('Support')}
        subtitle={copy('Reach us, or track a request you’ve already sent.')}
      />
      <section aria-labelledby="support-contact">
        <h2 id="support-contact" className="text-ui-18">
          {copy('Contact')}
        </h2>
        <div className="mt-2">
          <SettingsRow title={copy('Email')}>
            <SupportMail />
          </SettingsRow>
          <SettingsRow title={copy('Billing and policies')}>
            <StudioLink href="/support">{`${browserHosts.website}/support`}</StudioLink>
          </SettingsRow>
        </div>
      </section>
      <SupportTicketList />
    </div>
  )
}
