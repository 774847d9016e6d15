/*
 * Turns two plain lists of sound descriptions, one for music and one for noise, into ready-made
 * audio presets. Both lists pass through the same helper, which takes a preset's number from the
 * position of its line, its chip label from the opening words and its use from the list it stands
 * in, so a new preset needs no more than a new line of text. The result is built once, when the
 * module loads, with the music first and the noise after it. The use stamped on each entry is what
 * offeredTemplates compares when only one of the two is wanted.
 */
import type { PromptPreset } from '../prompt-template'

/** Genre, mood, setting and instruments. */
const MUSIC_MOOD_PROMPTS = [
  'Cinematic orchestral, soaring, resolute, dawn over a mountain pass before the last march, full strings, French horns, timpani, wordless choir',
  'Dark synthwave, brooding, relentless, a night drive through an empty neon city, analog bass, gated snare, detuned pads, distant lead synth',
  'Indie folk, tender, hopeful, a porch after summer rain, fingerpicked acoustic guitar, upright bass, brushed drums, close harmonies',
  'Epic fantasy score, ancient, heroic, banners raised below a ruined citadel, war drums, low brass, hurdy-gurdy, male choir',
  'Lo-fi hip hop, drowsy, content, a desk lamp at two in the morning, dusty drum loop, Rhodes piano, muted guitar, vinyl crackle',
  'Ambient piano, fragile, weightless, snow falling past a tall window, felt piano, long reverb, bowed vibraphone, soft tape hiss',
  'Dream pop, blissful, hazy, a seaside fairground at closing time, shimmering guitars, airy vocals, slow drum machine, warm synth pads',
  'Electronic dance, euphoric, unstoppable, ten thousand hands as the lights come up, four-on-the-floor kick, sidechained chords, bright pluck lead, rising noise sweeps',
  'Jazz lounge, velvety, flirtatious, the last table in a hotel bar, brushed drums, walking double bass, muted trumpet, grand piano',
  'Acoustic pop, sunny, heartfelt, a road trip with the windows down, strummed guitar, handclaps, ukulele, light kick drum',
  'Trap beat, menacing, confident, a rooftop above the district at midnight, sliding 808 bass, fast hi-hats, dark bell melody, reversed pads',
  'Rock anthem, defiant, triumphant, a stadium singing the chorus back, distorted guitars, pounding drums, driving bass, gang vocals',
  'Minimal techno, hypnotic, cool, a concrete basement at five in the morning, dry kick, clicking percussion, single-note bass, slowly opening filter',
  'Meditation ambient, serene, spacious, mist above a still lake, singing bowls, breathing synth pads, bamboo flute, soft water',
  'Horror soundtrack, dreadful, suffocating, a cellar door that was closed a minute ago, scraped strings, sub-bass pulse, prepared piano, whispering textures',
  'Romantic piano and strings, yearning, gentle, two people on a platform after the train has gone, grand piano, solo cello, warm string section, soft harp',
  'Children fantasy, playful, wide-eyed, a parade of toys at bedtime, celesta, pizzicato strings, bassoon, glockenspiel',
  'Western cinematic, dusty, fateful, a single rider on the horizon at noon, baritone guitar, whistling, tubular bell, galloping snare',
  'Cyberpunk industrial, aggressive, cold, a chase through a robot foundry, distorted drums, metallic hits, growling bass synth, glitched voices',
  'Tropical house, carefree, glowing, a beach bar at sunset, marimba, soft kick, steel pan, breezy vocal chops',
  'Baroque chamber, elegant, restless, candlelight and gossip behind painted screens, harpsichord, two violins, viola da gamba, recorder',
  'Soul ballad, aching, warm, a confession in an empty dance hall, Hammond organ, clean electric guitar, slow drums, horn section',
  'Reggaeton pop, sultry, bouncing, a crowded street party after dark, dembow drums, nylon guitar, deep bass, bright synth hook',
  'Documentary underscore, curious, unobtrusive, hands at work in a small workshop, pulsing marimba, plucked strings, light piano, soft electronics',
  'Corporate inspirational, optimistic, clear, a team sees its idea work for the first time, muted guitar, bright piano, steady claps, rising strings',
  'Anime opening, exhilarating, bittersweet, running up the school stairs before everything changes, fast drums, lead guitar, bright strings, soaring vocals',
  'Mystery noir, smoky, suspicious, a wet alley under one streetlight, tenor saxophone, double bass, brushed cymbal, tremolo guitar',
  'Big band swing, swaggering, joyful, a ballroom that refuses to go home, brass section, saxophones, walking bass, hot drum breaks',
  'Post-rock, vast, cathartic, a long drive out of a flooded valley, delayed guitars, slow-building drums, bowed bass, a wall of sound at the end',
  'Action percussion, breathless, precise, a rooftop pursuit against the clock, taiko drums, metal hits, ticking shakers, short brass stabs',
]

/** One bed of sound in a few layers, near to far. */
const NOISE_ATMOSPHERE_PROMPTS = [
  'Drag race start: two engines revving in turn, tires crackling on hot rubber, a murmuring crowd behind the fence, then both cars launch and tear away to the right',
  'Heavy rain on metal roofs: dense drumming overhead, a gutter overflowing close by, drops ticking into a bucket, thunder rolling far behind the hills',
  'Forest at night: crickets in slow waves, an owl calling twice from the left, wind high in the pines, something small moving through dry leaves',
  'Busy futuristic market: vendors calling in many languages, hovering carts humming past, food sizzling on a hot plate, soft chimes from signs overhead',
  'Tense interior: a refrigerator hum that stops, one clock ticking, floorboards settling in the next room, breath held close to the microphone',
  'Ocean shore: long waves breaking and drawing back over pebbles, gulls passing overhead, wind across the dunes, a buoy bell far out',
  'Industrial machine room: a deep turbine drone, pistons hissing in a steady rhythm, loose metal rattling, a warning buzzer behind a closed door',
  'Ancient temple: water dripping into a stone basin, wind moaning through a narrow shaft, sand trickling from the ceiling, one low bell fading in a huge hall',
  'High-speed chase: an engine straining close behind, tires screaming through a bend, sirens bouncing off the buildings, traffic whipping past on both sides',
  'Quiet library: pages turning near and far, a pencil on paper, a chair creaking gently, muffled traffic behind tall windows',
]

/**
 * Numbers start at 1 and follow the position in the list: the second music line gets the id
 * preset-audio-music-2 and the title "Music Mood 2". Inserting or sorting lines therefore gives
 * existing texts new ids, while adding at the end leaves the earlier ones alone. The chip label is
 * the text before the first comma or colon, so "Dark synthwave, brooding, …" yields "Dark
 * synthwave" and "Quiet library: pages turning …" yields "Quiet library". The limit of 1 keeps
 * just that first piece. A line with neither sign would become its own label in full, so each has
 * to open with a short name.
 */
const sounds = (
  audioUse: 'music' | 'noise',
  { title, category }: Pick<PromptPreset, 'title' | 'category'>,
  lines: readonly string[],
): PromptPreset[] =>
  lines.map((content, index) => ({
    id: `preset-audio-${audioUse}-${index + 1}`,
    title: `${title} ${index + 1}`,
    chipLabel: content.split(/[,:]/, 1)[0],
    category,
    type: 'audio',
    entityType: 'general',
    audioUse,
    content,
  }))

/**
 * The numbering starts over in each call, and only the use inside the id keeps
 * preset-audio-music-1 apart from preset-audio-noise-1, so two calls with the same use would
 * produce duplicate ids. Thirty music lines and ten noise lines make forty presets, with ids that
 * run up to music-30 and noise-10. Filtering in offeredTemplates keeps this order: for audio with
 * the use "noise" the first thirty drop out, and when no use is given both kinds pass that test.
 */
export const AUDIO_PROMPT_PRESETS: readonly PromptPreset[] = [
  ...sounds('music', { title: 'Music Mood', category: 'Music' }, MUSIC_MOOD_PROMPTS),
  ...sounds('noise', { title: 'Noise Atmosphere', category: 'Noise' }, NOISE_ATMOSPHERE_PROMPTS),
]
