/** A small world to start in. It is told far enough to make a person want to go on. */

export const universe = {
  name: 'Emberlane',
  description: `Emberlane has ninety-nine street lamps, and every flame remembers what it has shone on. As long as a lamp burns, nothing that happened beneath it is ever quite over: a quarrel, a first kiss, the smell of bread in a winter nobody else recalls.

When a lamp goes out, the town forgets.

On the last clear evening of autumn, the lamplighter counts a hundred.`,
  genre: 'magical-realism',
  setting_type: 'fantasy',
  tone: 'intimate',
  era: 'The age of brass and lamp oil',
  scale: 'city',
  themes: ['memory', 'grief', 'who we might have been'],
  rules_summary: `A flame keeps only what it has seen.
Light two lamps with one match, and their memories mix.
Nobody may put out a lamp for their own sake.`,
  visual_identity: {
    aesthetic: 'Low sun, long blue shadows, lit windows',
    era_visuals: 'Plaster houses, tiled gables, iron lamps',
    color_palette: ['sea green', 'mustard', 'brick', 'dusk violet'],
  },
  canon_scope: 'draft',
}

/**
 * Must stand above `characters`, which reads `voice.voice_id` while the module loads: a `const`
 * that is read before its own line throws. Tove is the one character with a `voice_id`, and hers
 * is taken from here, so a change of voice reaches her entry by itself. The other three carry no
 * voice field at all.
 */
export const voice = { name: 'Tove, close to the microphone', voice_id: 'Calm_Woman', provider: 'minimax' }

/**
 * The keys are the ids by which `graphOrder` and `relationships` refer to a character, while
 * `name` is only text: a changed name leaves the links intact. The entries differ in their fields.
 * Vesper has no `age_range`, Agnes has neither `motivation` nor `speech_style`, and only Tove has
 * an `ai_profile`. As no type is declared, a misspelt field raises no error here. The descriptions
 * are template strings, so their blank lines belong to the text, and their later lines start at
 * the margin because indentation would belong to it too.
 */
export const characters = {
  tove: {
    name: 'Tove Aldern',
    description: `Tove lights the lamps because her mother did, and counts them aloud because her mother didn’t.

She knows everybody’s secrets and has never told one. What she wants to know is the one thing no lamp can show her: where her mother went on the night when lamp forty-one burned out.

She carries matches in the left pocket and never in the right. She will not say why.`,
    role: 'lead',
    status: 'active',
    archetype: 'The keeper who starts to doubt',
    gender: 'female',
    age_range: 'late twenties',
    occupation: 'Lamplighter',
    affiliation: 'The Lamp Office',
    traits: ['patient', 'counts under her breath', 'brave after dark'],
    motivation: 'Keep every lamp burning until she knows why her mother stopped',
    fear: 'The moment between two matches',
    speech_style: 'Short sentences. Her jokes come late, and dry.',
    visual_identity: {
      hair: 'Long and auburn, under a knitted cap',
      eyes: 'Green',
      skin_tone: 'Fair',
      clothing: 'Sea-green coat, rust-red belt, tall boots',
      accessories: ['mustard scarf', 'brass lighting pole'],
      color_palette: ['sea green', 'mustard', 'rust'],
    },
    ai_profile: {
      default_mood: 'Calm, with one ear on the street',
      speaking_rules:
        'Never reveals what a lamp has shown her. Answers a question about her mother with a number.',
    },
    voice_id: voice.voice_id,
  },
  vesper: {
    name: 'Vesper',
    description: `She has Tove’s face, Tove’s coat and Tove’s handwriting. She stands only beneath lamps that Tove hasn’t lit yet.

Vesper says that she is the one who stayed at home that night. In her Emberlane there are ninety-eight lamps, and a mother who comes back for supper.

She has come to trade.`,
    role: 'supporting',
    status: 'unknown',
    archetype: 'The life not lived',
    gender: 'female',
    occupation: 'She has never had to work',
    traits: ['warm', 'unhurried', 'casts no shadow'],
    motivation: 'To be remembered by one lamp, just one',
    fear: 'Morning',
    speech_style: 'Finishes Tove’s sentences, kindly and wrongly.',
    visual_identity: {
      hair: 'Long auburn hair, always loose',
      eyes: 'Green',
      skin_tone: 'Fair',
      clothing: 'Sea-green coat without a stain, tall boots',
    },
  },
  milo: {
    name: 'Milo Fenn',
    description: `Milo is nine and draws whatever he is afraid to forget, which is nearly everything.

He drew the hundredth lamp in spring. It wasn’t there until autumn. He would like somebody to ask him about that.`,
    role: 'supporting',
    status: 'active',
    gender: 'male',
    age_range: 'nine',
    occupation: 'Schoolboy',
    traits: ['literal', 'generous with biscuits', 'always has cold hands'],
    motivation: 'Fill the sketchbook before the winter lamps are trimmed',
    speech_style: 'Facts, one after another, and then a question that stops the room.',
    visual_identity: {
      hair: 'Brown and curly',
      eyes: 'Brown',
      skin_tone: 'Fair, with freckles',
      clothing: 'Red jumper, darned at the elbows',
      accessories: ['blue scarf'],
    },
  },
  agnes: {
    name: 'Agnes Quill',
    description: `Agnes keeps the Lamp Ledger. Everyone has met her; nobody can describe her. The lamp outside her door was the first to go out.

She wrote down who had asked for it. Nobody has turned back to that page yet.`,
    role: 'secondary',
    status: 'active',
    gender: 'female',
    age_range: 'seventies',
    occupation: 'Ledger keeper',
    traits: ['exact', 'easily overlooked'],
    visual_identity: {
      hair: 'Grey, in a bun',
      eyes: 'Blue',
      skin_tone: 'Fair',
      clothing: 'Plum-purple cardigan',
      accessories: ['round glasses'],
    },
  },
}

/**
 * `custom_place_type` goes with the `place_type` 'custom', as for 'Street' and 'Memory'; the
 * Violet Side is 'celestial' and has none. `status` stands only on the Row and `canon_status` only
 * on the Violet Side, so a reader of these entries has to allow for either being absent. The texts
 * lean on other entries: the way in beneath the hundredth lamp is `items.lamp`, and the 'Key to'
 * line in `relationships` tells it again.
 */
export const places = {
  row: {
    name: 'Lantern Row',
    description: `The oldest street of the town, and the only one that is never dark. Thirty-one lamps, two benches, one bakery that opens at four.

People come here to remember. They walk slowly, and they pretend to look at the shop windows.`,
    place_type: 'custom',
    custom_place_type: 'Street',
    status: 'active',
    climate: 'Clear, cold evenings',
    atmosphere: 'As if someone had just left',
    notable_features: 'Shadows that arrive a little before their owners',
  },
  rain: {
    name: 'The Row in the Long Rain',
    description: `The street in the year Tove was born, when it rained for forty days. Under lamp nineteen it still does.

Take an umbrella, and don’t talk to anybody who hasn’t got one.`,
    place_type: 'custom',
    custom_place_type: 'Memory',
    climate: 'Rain',
    atmosphere: 'Soft, grey, a little too quiet',
  },
  violet: {
    name: 'The Violet Side',
    description: `What the town forgets has to go somewhere. On the Violet Side the lamps burn in colours that have no name on the Row, and every door opens to a room that someone once lost.

The way in is beneath the hundredth lamp. No one has drawn the way out.`,
    place_type: 'celestial',
    atmosphere: 'A fair, an hour after closing',
    notable_features: 'Lamps without oil; echoes that come first',
    canon_status: 'draft',
  },
}

/**
 * No key here may repeat one of `characters` or `places`. `Member` merges all three into one union
 * and a relationship names its ends by key alone, so a place called `lamp` would compile and
 * nothing could tell the two apart. `custom_category` accompanies the category 'custom', as on the
 * barrel. The scarf’s ninety-eight rows agree with the ninety-eight lamps in Vesper’s description,
 * while `universe` counts ninety-nine, so look at all three before changing one.
 */
export const items = {
  lamp: {
    name: 'The Hundredth Lamp',
    description: `Nobody ordered it, nobody set it up, and its iron is warm before it is lit. It remembers things that never happened.`,
    category: 'artifact',
    rarity: 'unique',
    material: 'Iron, and glass that was never blown',
    abilities: 'Shows the life that one didn’t get, for as long as a match burns',
  },
  barrel: {
    name: 'The Cooper’s Barrel',
    description: `It has stood at the corner since the cooper died. Children say that last winter’s light is in it. Milo has knocked: it sounds full.`,
    category: 'custom',
    custom_category: 'Vessel',
    rarity: 'rare',
    material: 'Oak',
  },
  scarf: {
    name: 'The Mustard Scarf',
    description: `Knitted by Tove’s mother, one row for each lamp. It has ninety-eight rows and a loose end.`,
    category: 'relic',
    rarity: 'uncommon',
    material: 'Wool',
  },
}

/** How the graph lays their cards, which goes by their ids: in this order no line runs behind a card. */
export const graphOrder: readonly Member[] = [
  ...(['agnes', 'vesper', 'tove', 'milo'] as const),
  ...(['lamp', 'scarf', 'barrel'] as const),
  ...(['row', 'rain', 'violet'] as const),
]

/**
 * Derived from the three objects, so a new entry joins by itself, and a renamed key turns its old
 * uses in `graphOrder` and `relationships` into compile errors. The reverse isn’t checked: an
 * entry that is left out of `graphOrder` still compiles, because an array of `Member` needn’t
 * contain each one. `graphOrder` can use the type above this line since types are gone when the
 * code runs.
 */
type Member = keyof typeof characters | keyof typeof places | keyof typeof items

/**
 * Each entry has a direction and reads from `from` to `to`: Tove carries the scarf. Where the two
 * sides differ there are two entries, as Agnes is Tove’s 'Employer' and Tove is her 'Employee';
 * 'Rival' and 'Friend' stand once, from Tove’s side. The ends are checked against `Member`, but
 * `type` is any string, so a slip in it passes the compiler. Not everything is linked: `rain` and
 * `barrel` occur in no entry.
 */
export const relationships: { from: Member; type: string; to: Member; description: string }[] = [
  { from: 'tove', type: 'Rival', to: 'vesper', description: 'Each of them has what the other one lost.' },
  {
    from: 'tove',
    type: 'Friend',
    to: 'milo',
    description: 'She pays him in matchboxes. He keeps her count.',
  },
  { from: 'agnes', type: 'Employer', to: 'tove', description: 'Signs her wages, if Tove remembers to ask.' },
  {
    from: 'tove',
    type: 'Employee',
    to: 'agnes',
    description: 'Has been asking for new matches since spring.',
  },
  { from: 'tove', type: 'Works in', to: 'row', description: 'Every evening, from the bakery down.' },
  { from: 'vesper', type: 'From', to: 'violet', description: 'She calls it home, and looks away.' },
  { from: 'vesper', type: 'Bound to', to: 'lamp', description: 'Where it shines, she is.' },
  { from: 'tove', type: 'Carries', to: 'scarf', description: 'Also in summer.' },
  { from: 'lamp', type: 'Key to', to: 'violet', description: 'One match is one visit.' },
]
