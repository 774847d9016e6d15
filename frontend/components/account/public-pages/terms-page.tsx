/*
 * Supplies the terms of service as a fixed list of sections and passes it to the shared public
 * layout, which renders the contents list and the article from the same entries. The component
 * adds the title, the introduction and the date text, and keeps no state. Several sections lean on
 * the privacy page for details of what is received, deleted or kept instead of repeating them, so
 * the two texts have to stay in agreement when either is edited.
 */
import { PublicInfoLayout, type PublicInfoSection } from './public-info-layout'
import { outsidePages, OutsideLink, StudioLink, SupportMail } from './public-links'

/**
 * Order here is the order on the page, and each id is an anchor that must stay unique and stable
 * for links to keep working. Only the connections entry has a separate heading: the contents list
 * shows "Connected services", the article "Connected services and publishing". Under conduct, the
 * list items finish the sentence "You may not use Tembrel to make or spread", so each must name
 * something forbidden; a permitted thing added there would read as banned. The layout supplies
 * bullets and spacing, so the markup carries no classes.
 */
const sections: PublicInfoSection[] = [
  {
    id: 'using-tembrel',
    label: 'Using Tembrel',
    content: (
      <>
        <p>
          By using Tembrel you accept these terms. The <StudioLink href="/privacy">Privacy Policy</StudioLink>{' '}
          says how we handle your information. If you use Tembrel for a company, you accept them on its
          behalf.
        </p>
        <p>You must be at least 16 years old, and old enough to enter into this agreement where you live.</p>
      </>
    ),
  },
  {
    id: 'account',
    label: 'Your account',
    content: (
      <>
        <p>
          You sign in through your web browser. What happens in your account is your responsibility, so keep
          the account you sign in with safe. If someone else may have used it, write to <SupportMail />.
        </p>
        <p>
          We may suspend an account that breaks these terms, puts others at risk or isn’t paid for. Where we
          can, we tell you first and give you the chance to put it right.
        </p>
      </>
    ),
  },
  {
    id: 'content',
    label: 'Your content',
    content: (
      <>
        <p>
          What you make is yours. You keep every right that you have in your worlds, texts, pictures, sounds
          and films.
        </p>
        <p>
          To run the service we need your permission to store, copy, process and show your content, and to
          pass it to the providers of the tools you use. That permission serves this purpose only and ends
          when you delete the content.
        </p>
        <p>
          As between you and us, generated material belongs to you. Other people may receive similar results,
          and the law of your country decides whether generated material can be protected.
        </p>
      </>
    ),
  },
  {
    id: 'ai',
    label: 'AI tools',
    content: (
      <>
        <p>
          Outside services carry out AI generation, each under terms of its own. The{' '}
          <StudioLink href="/privacy">Privacy Policy</StudioLink> says what they receive.
        </p>
        <p>
          Results can be wrong, or resemble existing work. Review them before you publish or rely on them.
        </p>
      </>
    ),
  },
  {
    id: 'billing',
    label: 'Plans and credits',
    content: (
      <>
        <p>
          You can begin for free. Storage plans are billed each month and renew until you cancel. Credits pay
          for AI generation and are bought separately; the studio shows the price before a generation starts.
        </p>
        <p>
          Our payment provider handles payments and invoices. If a charge looks wrong, or a generation that
          failed was charged, go to <StudioLink href="/support">Support</StudioLink>.
        </p>
      </>
    ),
  },
  {
    id: 'conduct',
    label: 'Acceptable use',
    content: (
      <>
        <p>Stories may go to dark places. You may not use Tembrel to make or spread:</p>
        <ul>
          <li>sexual content that involves minors, or anything else that exploits them;</li>
          <li>
            material that harasses or threatens real people, or shows them in ways they didn’t agree to;
          </li>
          <li>material that infringes the rights of others;</li>
          <li>fraud, malware or instructions for causing serious harm.</li>
        </ul>
        <p>
          You also may not disturb the service, get around its limits or reach into other people’s accounts.
        </p>
      </>
    ),
  },
  {
    id: 'connections',
    label: 'Connected services',
    heading: 'Connected services and publishing',
    content: (
      <>
        <p>
          When you publish to YouTube through Tembrel, you also agree to the{' '}
          <OutsideLink href={outsidePages.youtubeTerms}>YouTube Terms of Service</OutsideLink>.
        </p>
        <p>
          Other connected services have terms of their own. You decide what is published where, and you are
          responsible for it.
        </p>
      </>
    ),
  },
  {
    id: 'availability',
    label: 'Availability',
    content: (
      <p>
        We work to keep Tembrel running, but can’t promise that it always will. Features and AI models may
        change or end. Keep copies of finished work.
      </p>
    ),
  },
  {
    id: 'closing',
    label: 'Closing an account',
    content: (
      <>
        <p>
          You can stop using Tembrel at any time. <strong>Settings</strong> in the studio let you delete your
          account. If you can’t sign in, go to <StudioLink href="/support">Support</StudioLink>. Export the
          work that you want to keep first.
        </p>
        <p>
          The <StudioLink href="/privacy">Privacy Policy</StudioLink> says what we delete and what we must
          keep.
        </p>
      </>
    ),
  },
  {
    id: 'responsibility',
    label: 'Responsibility',
    content: (
      <p>
        Tembrel is provided as it is, without warranties beyond those that the law gives you. As far as the
        law allows, we are not liable for indirect losses, and our liability is limited to what you paid us in
        the twelve months before the claim. Nothing here limits rights that can’t be limited by agreement.
      </p>
    ),
  },
  {
    id: 'changes',
    label: 'Changes and contact',
    content: (
      <>
        <p>
          When these terms change, the date at the top changes with them. We tell you in the studio before a
          change that matters takes effect. If you go on using Tembrel after that, the new terms apply.
        </p>
        <p>
          Questions about these terms reach us at <SupportMail />.
        </p>
      </>
    ),
  },
]

/**
 * Readers who may be unable to sign in are sent to /support, which is public, and not to the
 * studio's own support page. Mail links here have no subject, so the message opens with that field
 * unset. The age of 16 under the first section matches the limit in the privacy policy. The
 * YouTube terms are the one outside page linked from this text; their address comes from
 * outsidePages, so a change of host is made in the settings.
 */
export function TermsPage() {
  // The current key marks Terms in the header navigation. The updated text is a plain string that
  // nothing checks against the sections, and the closing section promises that the date at the top
  // changes with the terms, so an edit to any section calls for an edit here too. The privacy page
  // carries its own copy of such a text, and the two can differ when only one document has
  // changed.
  return (
    <PublicInfoLayout
      current="terms"
      eyebrow="The essentials"
      title="Terms of Service"
      description="The ground rules for creating, generating, and publishing with Tembrel."
      updated="December 2026"
      sections={sections}
    />
  )
}
