/*
 * Holds the writing briefs of the genres from psychological to shonen as plain data, with no logic
 * of its own. generation-templates.ts spreads this table last, after the leading and further
 * genres, and passes each brief through universeTemplate to get the prompts for a universe's name
 * and description. Because it comes last, a key repeated here would replace the earlier brief but
 * keep the earlier place in the order. The strings follow a small notation of semicolons and
 * colons, whose outcome genres.test.ts checks on the finished prompts.
 */
import type { GenreBrief } from './universe-prompts'

/**
 * Each key must equal a value in GENRE_OPTIONS, since the tests compare both sets; the type
 * Record<string, GenreBrief> lets a misspelt key through. The wording is prose for the prompt and
 * may differ from the key: satire is worded 'satirical', and 'young-adult' loses its hyphen. In a
 * section, semicolons part the items and a colon parts a label from its hint, so 'Mind: whose it
 * is' ends up as the bullet "Mind: [whose it is]". Every section needs four items, and a genre
 * four or five sections; shonen is the one here with five.
 */
export const closingGenres: Record<string, GenreBrief> = {
  psychological: {
    wording: 'psychological',
    name: 'unsettle quietly; hint at a state of mind; be open to two readings; sound clinical or intimate; stay with the reader',
    sections: {
      'Mental landscape':
        'Mind: whose it is; Rooms: places that stand for states; Triggers: what sets it off; Defences: what is kept out',
      'Psychological elements':
        'Trauma: what happened; Obsession: what cannot be let go; Manipulation: who moves whom; Therapy: who tries to help',
      'Reality versus mind':
        'Facts: what is certain; Delusions: what feels certain; Witnesses: who can be believed; Cracks: where both versions meet',
      'Human psyche':
        'Desire: what is hidden; Shame: what hides it; Identity: who one is when alone; Healing: what it would take',
    },
  },
  satire: {
    wording: 'satirical',
    name: 'sound official and ridiculous; hint at its target; keep a straight face; be sharper than it looks; work as a slogan',
    sections: {
      'Satirical elements':
        'Target: what is mocked; Exaggeration: what is taken one step further; Logic: why it all makes sense there; Mirror: what we recognise',
      'Social commentary':
        'Power: who is never to blame; Money: what can be bought; Opinion: what one must think; Victims: who pays for the joke',
      'Humorous aspects':
        'Language: words that hide the truth; Rituals: what is done with great dignity; Fools: who is promoted; Sane one: who notices',
      'World structure':
        'Institutions: what they are for, and what they do; Places: where it is most absurd; Crisis: what nobody prepared for; Solution: what makes it worse',
    },
  },
  'slice-of-life': {
    wording: 'slice-of-life',
    name: 'sound gentle and familiar; hint at a street, a shop or a season; be small; carry warmth; feel like coming home',
    sections: {
      'Daily world':
        'Neighbourhood: what one passes every day; Routines: mornings, meals and evenings; Seasons: what each brings; Favourite corners: where people linger',
      'People and relationships':
        'Household: who shares a kitchen; Friends: who drops in; Acquaintances: who is always there; Newcomer: who changes the rhythm',
      'Life aspects':
        'Work and school: what fills the days; Hobbies: what makes them light; Small troubles: what goes wrong; Feasts: what is looked forward to',
      'Emotional elements':
        'Joys: what is easily missed; Longings: what is said late at night; Farewells: who moves on; Growth: what changes without notice',
    },
  },
  sports: {
    wording: 'sports',
    name: 'sound like a league, a club or a ground; be good to chant; hint at the game; carry pride; look right on a shirt',
    sections: {
      'Athletic world':
        'Sport: what is played, and how; Venues: where legends are made; Seasons: how the year runs; Equipment: what decides a moment',
      'Competition elements':
        'Teams: who plays for whom; Rivalries: who must be beaten; Titles: what everyone wants; Rules: what is allowed and what is done',
      'Sports culture':
        'Fans: who sings; Coaches: who believes in whom; Money: who owns the dream; Traditions: what is never changed',
      'Achievement aspects':
        'Training: what nobody sees; Setbacks: injury, doubt and defeat; Team spirit: who plays for the others; Victory: what it is worth',
    },
  },
  supernatural: {
    wording: 'supernatural',
    name: 'hint at a power beyond nature; sound old and close; carry awe; leave the source open; be easy to whisper',
    sections: {
      'Mystical world':
        'Veil: what separates the worlds; Places: where it is thin; Signs: how it announces itself; Lore: what is written about it',
      'Supernatural elements':
        'Beings: what they are and want; Powers: what they can do; Rites: how they are called and bound; Weaknesses: what they cannot bear',
      'Human interaction':
        'Chosen: who is touched by it; Keepers: who guards the secret; Seekers: who wants its power; Innocents: who stands in the way',
      'Power dynamics':
        'Balance: what holds it; Pacts: who owes whom; War: who wants to break it; Price: what humans pay',
    },
  },
  'young-adult': {
    wording: 'young adult',
    name: 'sound fresh and bold; hint at freedom or a first time; speak to people who are growing up; avoid slang that ages; be easy to share',
    sections: {
      'Teen world':
        'School or training: where days are spent; Groups: who sits with whom; Hangouts: where adults do not go; Pressure: what everybody expects',
      'Coming of age':
        'Firsts: love, loss and lies; Identity: who one could become; Parents: what they do not understand; Independence: what it costs',
      'Story elements':
        'Call: what breaks the routine; Friends: who goes along; Opponent: who uses their fear; Secret: what they find out about themselves',
      'Thematic aspects':
        'Belonging: where one fits in; Courage: when to speak up; Justice: what the young see clearly; Hope: what they will change',
    },
  },
  shonen: {
    wording: 'shonen',
    name: 'sound like a battle cry; hint at the source of power; carry drive and friendship; look strong in large letters; be quick to shout',
    sections: {
      'Power system':
        'Energy: what fighters draw on; Training: how it grows; Techniques: signature moves; Limits: what overuse does',
      'World structure':
        'Lands: regions and their schools; Ranks: how strength is measured; Organisations: who sends whom; Forbidden places: where only the strongest go',
      'Character development':
        'Hero: what they dream of; Rival: who pushes them; Mentor: who knows more than they say; Growth: what each defeat teaches',
      'Themes and values':
        'Friendship: what makes them stronger; Perseverance: why they get up again; Honour: what is never done in a fight; Legacy: whose will they carry on',
      'Battle system':
        'Duels: how they are fought; Tournaments: where names are made; Turning points: how the weaker wins; Stakes: what is lost with a battle',
    },
  },
}
