/*
 * Defines ready-made picture prompts for places and for items, each exported by itself, so their
 * order in a list is decided by whoever imports them. picturePreset turns each description into a
 * preset. The item prompts also describe their subject through object, with details, pose and
 * position, while the place prompts leave the subject to the scene text. shotWith takes its values
 * by position, from angle, lens and shot size to the focus note at the end, so their order
 * matters.
 */
import { object, person, picturePreset, shotWith } from './preset-rows'

/**
 * The three layers of depth carry this picture, and several fields serve them together: the wide
 * lens and deep focus keep near and far readable, and the haze sets the layers apart. A shallow
 * focus or a long lens would work against the scene text, so change these fields together.
 */
export const placeEstablishing = picturePreset({
  id: 'preset-img-place-establishing',
  title: 'Place Establishing Plate',
  chipLabel: 'Establishing',
  category: 'Environment',
  entityType: 'place',
  prompt: {
    scene:
      'Wide establishing view that explains the selected place at a glance: where one comes in, where the paths lead, and which landmark one steers by. Foreground, middle ground and distance stand clearly apart, and a door, a cart or one far-off figure gives the scale',
    style: 'Cinematic matte painting',
    mood: 'Inviting, secretive',
    background: 'The land or city around the place, fading into the air between',
    lighting: 'Low-sun, raking',
    camera: shotWith(
      'Eye-level',
      '24mm',
      'Wide shot',
      'f/8.0',
      '200',
      'deep focus from threshold to horizon',
    ),
    effects: 'Light atmospheric haze between the layers of depth',
  },
})

/**
 * Mood, lighting and effects each list three values in the order of the scene text. The second
 * picture, for example, is "Night", secretive, lit by practical lamps and with lamp glow. A fourth
 * picture needs an entry in each of these lists, a label, and new wording wherever the text says
 * three.
 */
export const placeMoodVariants = picturePreset({
  id: 'preset-img-place-mood-variants',
  title: 'Place Mood Variants',
  chipLabel: 'Mood Variants',
  category: 'Look Development',
  entityType: 'place',
  prompt: {
    scene:
      'One view of the selected place three times in one layout, from the same spot with the same lens: early morning, deep night, and weather at its most dramatic. Buildings, paths and landmarks stay where they are; only light, sky and air change. A small plain label under each says "Morning", "Night" or "Weather"',
    style: 'Film look-development board',
    mood: 'Hopeful, then secretive, then threatening',
    background: 'The same horizon in all three pictures, under a different sky',
    lighting: 'Pale dawn, practical-lamp night and storm-break',
    camera: shotWith(
      'Eye-level',
      '35mm',
      'Wide shot',
      'f/5.6',
      '200',
      'deep focus, the same in every picture',
    ),
    effects: 'Thin dew mist, lamp glow, driving rain: one for each picture, in this order',
  },
})

/**
 * Seen from straight above, walls hide their height, so the short shadows have to show it. That
 * ties the effects to the late-morning light: a low sun would throw long shadows over the yards
 * and paths that this view is meant to make clear.
 */
export const placeAerial = picturePreset({
  id: 'preset-img-place-aerial',
  title: 'Place Aerial View',
  chipLabel: 'Aerial',
  category: 'Environment',
  entityType: 'place',
  prompt: {
    scene:
      'The selected place from straight above, as clear as a map and as alive as the place itself: roofs, yards, paths, water and walls in their true arrangement. One sees at once how to get from the entrance to the heart of it',
    style: 'Illustrated aerial survey',
    mood: 'Calm, all-seeing',
    background: 'The surrounding ground running out to the edges of the frame',
    lighting: 'Clear late-morning',
    camera: shotWith(
      'Top-down birds-eye',
      '24mm',
      'Extreme wide shot',
      'f/8.0',
      '100',
      'everything sharp from edge to edge',
    ),
    effects: 'Short shadows that give each building its height, no clouds in the way',
  },
})

/**
 * The room tells of its user through things left behind, so the prompt names no character. The
 * view beyond the room appears in both scene and background, and the cool half of the lighting
 * comes from a window; take the window out of one field and the others no longer fit.
 */
export const placeInterior = picturePreset({
  id: 'preset-img-place-interior',
  title: 'Place Interior',
  chipLabel: 'Interior',
  category: 'Environment',
  entityType: 'place',
  prompt: {
    scene:
      'Inside the selected place, seen from just within the door. Furniture, tools and small leftovers show who uses the room, and what they were doing a minute ago. A second room or a window behind leads the eye onward',
    style: 'Cinematic production design',
    mood: 'Lived-in, hushed',
    background: 'A doorway, passage or window that opens the room to what lies beyond',
    lighting: 'Warm practical-lamp and cool window',
    camera: shotWith(
      'Eye-level',
      '24mm',
      'Wide shot',
      'f/4.0',
      '400',
      'sharp from the table to the far wall',
    ),
    effects: 'Dust particles, Film grain',
  },
})

/**
 * Unlike the other place prompts, which use 24mm or 35mm lenses for wide views, this one takes
 * 85mm and a close-up. The grazing light brings out the relief of the surface, and the soft
 * background keeps the eye on it while the place can still be recognized.
 */
export const placeDetail = picturePreset({
  id: 'preset-img-place-detail',
  title: 'Place Detail Shot',
  chipLabel: 'Detail Shot',
  category: 'Environment',
  entityType: 'place',
  prompt: {
    scene:
      'Close view of the one surface by which the selected place would be recognized: its stone, timber, tile, metal or growth. Weather and many hands have left their marks, and one small trace tells of somebody in particular',
    style: 'Photorealistic texture study',
    mood: 'Tactile, patient',
    background: 'More of the same place, soft and just recognizable',
    lighting: 'Low, grazing',
    camera: shotWith('Slight angle', '85mm', 'Close-up', 'f/4.0', '200', 'sharp along the worn edge'),
    effects: 'Fine surface relief, a little moisture or dust in the joints',
  },
})

/**
 * Shows the item whole and alone, which makes it the plain reference among the item prompts. The
 * measuring rod has no label, so scale comes into the picture without any lettering. Scene and
 * items both describe the same single object: the scene frames it, and the items entry adds
 * details, pose and place in the frame.
 */
export const itemHero = picturePreset({
  id: 'preset-img-item-hero',
  title: 'Item Hero Reference',
  chipLabel: 'Hero Shot',
  category: 'Prop',
  entityType: 'item',
  prompt: {
    scene:
      'Hero reference of the selected item, whole and alone. Its shape explains how it is held, opened or worn; its surfaces tell what it is made of. A slim, unlabeled measuring rod lies beside it for scale',
    items: object('The selected item', {
      details: 'exact proportions, honest materials, the marks of its use where hands would leave them',
      pose: 'Three-quarter view',
      position: 'center',
    }),
    style: 'Museum catalog photography',
    mood: 'Precious, secretive',
    background: 'Matte dark gray that grows lighter behind the item',
    lighting: 'Large softbox and narrow edge',
    camera: shotWith('Eye-level', '85mm', 'Medium shot', 'f/8.0', '100', 'sharp from front edge to back'),
    effects: 'Soft contact shadow, controlled highlights, no grain',
  },
})

/**
 * The one prompt here that also fills characters, and it asks for hands alone, so that no face
 * draws attention away from the item. Hands in the foreground and item in the center keep the two
 * apart. The id doesn't follow the wording of the title, so look it up as written here.
 */
export const itemInUse = picturePreset({
  id: 'preset-img-item-use-context',
  title: 'Item In Use',
  chipLabel: 'In Use',
  category: 'Prop Action',
  entityType: 'item',
  prompt: {
    scene:
      'The selected item at the moment for which the story needs it, doing the one thing that only it can do. The grip, the angle and the reaction around it leave no doubt about how it works',
    characters: person('The hands of whoever uses it', {
      details: 'sleeves and skin that belong to the story, tension in the fingers',
      pose: 'Gripping the item with intent',
      position: 'foreground',
    }),
    items: object('The selected item', {
      details: 'design and size exactly as in its reference, the working part clearly visible',
      pose: 'In the middle of its action',
      position: 'center',
    }),
    style: 'Cinematic insert shot',
    mood: 'Focused, consequential',
    background: 'The place of the action, out of focus but recognizable',
    lighting: 'Single motivated side',
    camera: shotWith('High', '50mm', 'Close-up', 'f/2.8', '200', 'sharp where the item does its work'),
    effects: 'Sparks, dust or droplets only if the action makes them',
  },
})

/**
 * The subject is a part of the item, not the item itself, which is why the rest of it serves as
 * background. Depth of field gets very thin at macro distance; f/8.0 wins some of it back. Pose
 * and lighting both ask for skimming light, since scratches and tool marks hardly show under light
 * from the front.
 */
export const itemDetail = picturePreset({
  id: 'preset-img-item-detail',
  title: 'Item Detail Macro',
  chipLabel: 'Detail Macro',
  category: 'Prop',
  entityType: 'item',
  prompt: {
    scene:
      'Macro view of the spot where the selected item gives away its maker and its past: a joint, an engraving, a repaired crack. Tool marks and wear sit next to each other, and one can tell which came first',
    items: object('A telling detail of the selected item', {
      details: 'scratches, patina and polish that follow the way it is handled',
      pose: 'Turned so that light skims the surface',
      position: 'center',
    }),
    style: 'Macro photography',
    mood: 'Curious, reverent',
    background: 'The rest of the item, melting into its own color',
    lighting: 'Low, skimming side',
    camera: shotWith(
      'Slight three-quarter',
      '100mm macro',
      'Macro close-up',
      'f/8.0',
      '100',
      'sharp on the maker’s mark',
    ),
    effects: 'A few specks of dust, tiny specular highlights',
  },
})

/**
 * The swatches are there for comparison, so background and effects stay neutral: a tinted backdrop
 * or a color cast would shift item and spheres away from their true finish. The item keeps the
 * center and the spheres run along one side. Broad light shows roughness, and the small hard
 * accent shows gloss.
 */
export const itemMaterialStudy = picturePreset({
  id: 'preset-img-item-material-study',
  title: 'Item Material Study',
  chipLabel: 'Material Study',
  category: 'Prop',
  entityType: 'item',
  prompt: {
    scene:
      'Material study of the selected item: the whole item in the middle, and along one side a row of plain swatch spheres, one for each of its materials in its true finish. Metal, wood, cloth, glass or stone can be told apart by their highlights alone',
    items: object('The selected item', {
      details: 'every material separated cleanly at its seam, roughness and gloss easy to compare',
      pose: 'Three-quarter view',
      position: 'center',
    }),
    style: 'Physically based material render',
    mood: 'Analytical, calm',
    background: 'Neutral mid-gray studio sweep',
    lighting: 'Broad softbox and small hard accent',
    camera: shotWith('Eye-level', '85mm', 'Medium shot', 'f/8.0', '100', 'sharp on item and swatches alike'),
    effects: 'Accurate reflections, no color cast, no grain',
  },
})

/**
 * The counterpart of itemHero: that one keeps the marks of use, this one wants factory-fresh
 * surfaces, so their details shouldn't be swapped. Two thirds of the frame for the item leave one
 * third as room for a layout; in a frame 1200 pixels high, an item measured by height would take
 * about 800.
 */
export const itemPackShot = picturePreset({
  id: 'preset-img-item-pack-shot',
  title: 'Item Pack Shot',
  chipLabel: 'Pack Shot',
  category: 'Prop',
  entityType: 'item',
  prompt: {
    scene:
      'Commercial pack shot of the selected item, upright, spotless and ready to be wanted. It fills two thirds of the frame, with even room all around for a layout',
    items: object('The selected item', {
      details: 'factory-fresh surfaces, clean edges, its best side turned to the camera',
      pose: 'Upright, turned a few degrees',
      position: 'center',
    }),
    style: 'High-end product advertising',
    mood: 'Crisp, desirable',
    background: 'Seamless backdrop in one light tone, without a visible horizon',
    lighting: 'Gradient softbox and rim',
    camera: shotWith('Eye-level', '85mm', 'Medium shot', 'f/8.0', '100', 'sharp over the whole item'),
    effects: 'Gentle reflection on the ground, flawless highlights',
  },
})
