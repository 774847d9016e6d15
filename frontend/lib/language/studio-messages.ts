/** The texts of the login screen, the account menu and the navigation. */
export interface StudioMessages {
  /**
   * The label for the choice of language itself, "Language" in English.
   */
  language: string
  /**
   * The keys form a union, so an object of this type that lacks one of them, or has one too many,
   * fails the type check. The consent sentence is held in five pieces: `agreement`, `terms`,
   * `and`, `privacy` and `agreementEnd`. Read in that order, the English ones give "By continuing,
   * you agree to the Terms and Privacy Policy."
   */
  login: Record<
    | 'tagline'
    | 'title'
    | 'description'
    | 'google'
    | 'signingIn'
    | 'agreement'
    | 'terms'
    | 'and'
    | 'privacy'
    | 'agreementEnd'
    | 'connecting'
    | 'retryConnection'
    | 'browserSignIn',
    string
  >
  account: Record<'menu' | 'admin' | 'settings' | 'support' | 'theme' | 'signOut', string>
  /**
   * `showHeader` and `hideHeader`, `browse` and `closeBrowse`, `askRavo` and `closeRavo` are pairs
   * for two opposite actions, so a change of wording in one usually concerns the other.
   */
  nav: Record<
    | 'showHeader'
    | 'hideHeader'
    | 'browse'
    | 'closeBrowse'
    | 'search'
    | 'searchOrGoTo'
    | 'askRavo'
    | 'closeRavo'
    | 'openWorkspace'
    | 'home'
    | 'create'
    | 'movies'
    | 'books'
    | 'world'
    | 'universes'
    | 'assets'
    | 'collections'
    | 'production'
    | 'generations'
    | 'inbox'
    | 'tools'
    | 'promptLibrary'
    | 'voices',
    string
  >
}

/**
 * `useLanguageChoice` starts with these texts, so they are a plain constant that needs no loading.
 * Keys aren't the words shown: `generations` reads "AI Generations" and `world` stands beside
 * `universes`.
 */
export const englishMessages: StudioMessages = {
  language: 'Language',
  login: {
    tagline: 'Create Worlds.',
    title: 'Step into your studio.',
    description: 'Start a new world, or continue yours.',
    google: 'Continue with Google',
    signingIn: 'Signing in...',
    agreement: 'By continuing, you agree to the',
    terms: 'Terms',
    and: 'and',
    privacy: 'Privacy Policy',
    agreementEnd: '.',
    connecting: 'Connecting to Tembrel…',
    retryConnection: 'Retry connection',
    browserSignIn: 'Open sign-in in browser',
  },
  account: {
    menu: 'Account menu',
    admin: 'Admin',
    settings: 'Settings',
    support: 'Support',
    theme: 'Theme',
    signOut: 'Sign out',
  },
  nav: {
    showHeader: 'Show header',
    hideHeader: 'Hide header',
    browse: 'Browse Tembrel',
    closeBrowse: 'Close browse drawer',
    search: 'Search',
    searchOrGoTo: 'Search / Go to',
    askRavo: 'Ask Ravo',
    closeRavo: 'Close Ravo',
    openWorkspace: 'Open workspace',
    home: 'Home',
    create: 'Create',
    movies: 'Movies',
    books: 'Books',
    world: 'World',
    universes: 'Universes',
    assets: 'Assets',
    collections: 'Collections',
    production: 'Production',
    generations: 'AI Generations',
    inbox: 'Inbox',
    tools: 'Tools',
    promptLibrary: 'Prompt Library',
    voices: 'Voices',
  },
}
