/*
 * Supplies the text of the privacy policy as a list of sections and hands it to the shared public
 * layout, which builds both the table of contents and the article from it. The page holds no state
 * and fetches nothing. Links inside the text go through the shared link components, so addresses
 * are kept in one place and not in the prose. The wording makes promises about what the studio
 * stores and passes on, so a change in that behaviour has to be matched here.
 */
import { PublicInfoLayout, type PublicInfoSection } from './public-info-layout'
import { outsidePages, OutsideLink, StudioLink, SupportMail } from './public-links'

/**
 * Array order is reading order, in the contents list and in the article alike. Each id becomes an
 * anchor such as #cookies, so it must be unique on the page, and renaming one breaks links that
 * point to it. The cookies entry alone sets a heading: the contents list says "Cookies and
 * storage", the article "Cookies and local storage"; elsewhere the label serves as both. The
 * layout prints the h2, which is why subheadings in the content start at h3. The explicit {' '}
 * pieces keep the space that JSX drops where a line breaks next to a tag.
 */
const sections: PublicInfoSection[] = [
  {
    id: 'overview',
    label: 'Overview',
    content: (
      <p>
        Tembrel is a studio for building story worlds and turning them into books, comics and films. This
        policy covers the desktop studio, the studio on the web and these pages. It says what we handle, why,
        and who else sees it. How to reach us stands at the end.
      </p>
    ),
  },
  {
    id: 'information',
    label: 'Information we handle',
    content: (
      <>
        <h3>Account and profile</h3>
        <p>
          When you sign in, we receive your name, your e-mail address and your profile picture from the
          account you sign in with. We never see its password.
        </p>
        <h3>Creative work</h3>
        <p>
          We store what you make and bring in: worlds, characters, scripts, pages, storyboards, Cuts, prompts,
          conversations with Ravo, uploaded files and everything you generate.
        </p>
        <h3>Usage, support, and billing</h3>
        <p>
          We keep a record of generations and what they cost, of your storage plan and purchases, of messages
          you send to support, and technical logs that help us find faults. Card details stay with our payment
          provider.
        </p>
      </>
    ),
  },
  {
    id: 'uses',
    label: 'How we use it',
    content: (
      <ul>
        <li>
          To run the studio: to store your work, show it to you and keep it in step across your devices.
        </li>
        <li>To carry out what you ask of AI tools.</li>
        <li>To bill storage plans and credits, and to keep the accounts the law asks for.</li>
        <li>To answer you and to tell you about changes that matter to your account.</li>
        <li>To keep the service safe, find faults and make it better.</li>
      </ul>
    ),
  },
  {
    id: 'sharing',
    label: 'When we share it',
    content: (
      <>
        <p>
          We work with companies that provide sign-in, payments and hosting. Each receives only what its part
          of the service needs. We don’t sell your information.
        </p>
        <p>
          When you use an AI tool, the provider of the chosen model receives your prompt, the settings and the
          pictures, sounds, videos or texts that you send along with it. Nothing else of your world goes with
          them.
        </p>
        <p>
          If you connect YouTube, we store the permission that YouTube gives us and the name of your channel.
          When you publish a film, we send YouTube the video file with the title, description and visibility
          you chose.
        </p>
        <p>
          You can disconnect YouTube in the studio’s settings at any time, or take the permission back in your{' '}
          <OutsideLink href={outsidePages.googleAccount}>Google Account</OutsideLink>. The{' '}
          <OutsideLink href={outsidePages.googlePrivacy}>Google Privacy Policy</OutsideLink> says how Google
          handles what it receives.
        </p>
        <p>
          Other services that you connect for publishing work the same way: they receive what you choose to
          publish. We also disclose information where the law requires it.
        </p>
      </>
    ),
  },
  {
    id: 'cookies',
    label: 'Cookies and storage',
    heading: 'Cookies and local storage',
    content: (
      <p>
        One cookie keeps you signed in. Your device also remembers how you like the studio: its theme, its
        language and the arrangement of panels. We use no advertising cookies.
      </p>
    ),
  },
  {
    id: 'retention',
    label: 'Retention and security',
    content: (
      <>
        <p>
          We keep your work for as long as you have an account, or until you delete it. Some records, such as
          invoices, have to be kept longer by law. What administrators did stays on record with their e-mail
          address. Copies in backups disappear as the backups are replaced.
        </p>
        <p>
          Information travels encrypted, and only people who need it for their work can reach it. No service
          is perfectly secure, so keep copies of work that you can’t afford to lose.
        </p>
      </>
    ),
  },
  {
    id: 'choices',
    label: 'Your choices',
    content: (
      <>
        <p>
          You can change your profile, export your work, delete single pieces of it or your whole account, and
          disconnect other services in the studio itself.
        </p>
        <p>
          To see, correct or delete other information that we hold about you, go to{' '}
          <StudioLink href="/support">Support</StudioLink> or write to{' '}
          <SupportMail subject="Privacy request" />.
        </p>
      </>
    ),
  },
  {
    id: 'international',
    label: 'International processing',
    content: (
      <p>
        We and the companies we work with may handle information in countries other than yours, whose laws may
        differ. Where the law asks for it, agreements protect your information there as well.
      </p>
    ),
  },
  {
    id: 'children',
    label: 'Children',
    content: (
      <p>
        Tembrel is not for children under 16. If you believe that a child has given us information, tell us
        and we will delete it.
      </p>
    ),
  },
  {
    id: 'contact',
    label: 'Changes and contact',
    content: (
      <>
        <p>
          When this policy changes, the date at the top changes with it. We tell you in the studio before a
          change that matters takes effect.
        </p>
        <p>
          Write to <SupportMail subject="Privacy request" /> with any question about your data, or start at
          the <StudioLink href="/support">Support page</StudioLink>.
        </p>
      </>
    ),
  },
]

/**
 * The sections are built once when the module loads, outside the component, so they can't use
 * hooks or depend on the reader. That fits a page whose text is fixed and in one language. Both
 * mail links pass "Privacy request", so either one opens a message with the same subject. The
 * minimum age of 16 in the children section is also stated in the Terms of Service; change the two
 * together, or the pages contradict each other.
 */
export function PrivacyPage() {
  // The value of current must be a key of the layout's link list; it marks the Privacy link in the
  // header as the current page, and a misspelt key fails type checking. The updated text is typed
  // by hand and shown as it stands after "Last updated"; nothing derives it from the sections.
  // Since the policy tells readers that the date at the top changes with the text, edit it
  // whenever a section changes.
  return (
    <PublicInfoLayout
      current="privacy"
      eyebrow="Your work, your data"
      title="Privacy Policy"
      description="What Tembrel needs to run the studio, what happens when you use AI tools, and how to reach us about your data."
      updated="December 2026"
      sections={sections}
    />
  )
}
