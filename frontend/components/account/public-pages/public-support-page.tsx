/*
 * Supplies the public support page as fixed sections for the shared layout, which turns them into
 * the contents list and the article. It takes no messages itself: readers are sent to a mail link
 * or to the support page inside the studio.
 */
import { PublicInfoLayout, type PublicInfoSection } from './public-info-layout'
import { StudioLink, SupportMail } from './public-links'

/**
 * Two support routes exist: /support is this page, readable without an account, and
 * /studio/support is the one for people who are signed in. Mail links carry a subject where the
 * topic is known, such as "Billing help", and none under the general contact. No entry sets a
 * heading, so each label is also the h2.
 */
const sections: PublicInfoSection[] = [
  {
    id: 'contact',
    label: 'Contact us',
    content: (
      <>
        <p>
          Write to <SupportMail />. Say what you were doing, what happened and what you expected instead; a
          screenshot often helps. Never send passwords or card numbers.
        </p>
        <p>We usually reply within two working days.</p>
      </>
    ),
  },
  {
    id: 'studio',
    label: 'Help in the studio',
    content: (
      <>
        <p>
          When you are signed in, open <strong>Feedback &amp; Support</strong> from the studio’s header, or go
          straight to the <StudioLink href="/studio/support">studio Support page</StudioLink>. Messages sent
          from there reach us together with your account.
        </p>
        <p>
          If signing in itself fails, check your connection and try again. Have you closed the browser’s
          sign-in page? The same button opens it again. If it still fails, write to us from the e-mail address
          of your account.
        </p>
      </>
    ),
  },
  {
    id: 'billing',
    label: 'Billing and credits',
    content: (
      <p>
        Storage plans and credits are separate: a plan gives your work room, credits pay for AI generation.
        Our payment provider handles cards, receipts and cancellations. For anything that looks wrong, write
        to <SupportMail subject="Billing help" /> with the date and the amount.
      </p>
    ),
  },
  {
    id: 'privacy',
    label: 'Privacy and account',
    content: (
      <>
        <p>
          You can delete your account with everything in it in the studio’s <strong>Settings</strong>. To see
          or correct your data, or if you can’t sign in, write to <SupportMail subject="Privacy request" />{' '}
          from the e-mail address of your account.
        </p>
        <p>
          The <StudioLink href="/privacy">Privacy Policy</StudioLink> and the{' '}
          <StudioLink href="/terms">Terms of Service</StudioLink> hold the details.
        </p>
      </>
    ),
  },
]

export function PublicSupportPage() {
  // No updated text is passed, so the layout leaves out the "Last updated" line that the policy
  // and the terms show.
  return (
    <PublicInfoLayout
      current="support"
      eyebrow="Here to help"
      title="Support"
      description="Questions about your world, your account, or a purchase? Start here."
      sections={sections}
    />
  )
}
