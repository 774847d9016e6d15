/*
 * Holds the picture prompts for a single character, from model sheets to portraits and an action
 * still. Each is plain data that picturePreset, as the module loads, marks as an image and stores
 * under structuredPrompt. The person helper wraps the subject in a list of one, even where the
 * scene asks for several views, because they all show the same character. IMAGE_PROMPT_PRESETS
 * decides the order in which lists show them, so their order here has no effect there.
 */
import { person, picturePreset, shotWith } from './preset-rows'

/**
 * The number of views is written twice, in the scene and as "all three views" in the details, so
 * both must change together. The arguments of shotWith are all strings: angle, lens, distance,
 * f-number, ISO, focus. A swapped pair would compile unnoticed.
 */
export const characterReference = picturePreset({
  id: 'preset-img-character-reference',
  title: 'Character Reference Sheet',
  chipLabel: 'Character Sheet',
  category: 'Reference',
  entityType: 'character',
  prompt: {
    scene:
      'Reference sheet of the selected character: three full-length views side by side, front, side and back, at one height with the feet on one line. Around them, small callouts show how the costume fastens, the colors as swatches, and the features by which one knows the face',
    characters: person('The selected character', {
      details: 'the same face, hair, build and costume in all three views, arms slightly away from the body',
      pose: 'Standing',
      position: 'center',
    }),
    style: 'Clean production model sheet',
    mood: 'Neutral, matter-of-fact',
    background: 'Seamless light gray studio ground with nothing on it but the callouts',
    lighting: 'Soft, even studio',
    camera: shotWith('Eye-level', '50mm', 'Full shot', 'f/5.6', '100', 'sharp from head to toe'),
    effects: 'Crisp edges, true colors, no grain',
  },
})

/**
 * Two rows of three give the six panels for the six emotions, and the background speaks of "all
 * six heads"; a seventh emotion means changing each of these. Features, hairstyle and collar are
 * fixed so that only the expression differs between panels.
 */
export const characterExpression = picturePreset({
  id: 'preset-img-character-expression',
  title: 'Character Expression Grid',
  chipLabel: 'Expressions',
  category: 'Acting',
  entityType: 'character',
  prompt: {
    scene:
      'Six close-ups of the selected character in two rows of three: calm, joy, anger, fear, grief and surprise. Each is labeled with its word in small plain letters. Brows, eyes, mouth and the set of the neck do the acting; the design stays the same',
    characters: person('The selected character', {
      details: 'identical features, hairstyle and collar in every panel',
      pose: 'Looking directly at camera',
      position: 'center',
    }),
    style: 'Animation-studio expression sheet',
    mood: 'Distinct, unexaggerated',
    background: 'One flat, muted tone behind all six heads',
    lighting: 'Soft frontal studio',
    camera: shotWith('Eye-level', '85mm', 'Close-up', 'f/4.0', '100', 'sharp on eyes and mouth'),
    effects: 'Thin even gutters between the panels, no grain',
  },
})

/**
 * At f/2.0, the widest opening among these character presets, the background dissolves as the text
 * asks, but depth of field gets thin. The focus therefore names one eye, the nearer, instead of
 * the whole face.
 */
export const characterPortrait = picturePreset({
  id: 'preset-img-character-portrait',
  title: 'Character Portrait',
  chipLabel: 'Portrait',
  category: 'Reference',
  entityType: 'character',
  prompt: {
    scene:
      'Head-and-shoulders portrait of the selected character, alone in the frame, caught between two thoughts. The face tells what this person wants and what it has cost so far',
    characters: person('The selected character', {
      details: 'living skin texture, a catchlight in both eyes, the collar of the usual clothing',
      pose: 'Shoulders turned slightly away, eyes to the camera',
      position: 'center',
    }),
    style: 'Cinematic portrait',
    mood: 'Intimate, quietly intense',
    background: 'The character’s own surroundings, dissolved into soft shapes and two or three colors',
    lighting: 'Soft, one-sided window',
    camera: shotWith('Eye-level', '85mm', 'Close-up', 'f/2.0', '200', 'sharp on the nearer eye'),
    effects: 'Film grain, Bokeh',
  },
})

/**
 * An orthographic view has no vanishing point, so near and far parts of the body keep their true
 * size, and f/8.0 keeps them all sharp. Shadow, floor line and gradient are ruled out because they
 * would muddy the edge of the silhouette.
 */
export const characterTPose = picturePreset({
  id: 'preset-img-character-tpose',
  title: 'Character T-Pose',
  chipLabel: 'T-Pose',
  category: 'Reference',
  entityType: 'character',
  prompt: {
    scene:
      'Modeling sheet of the selected character in a strict T-pose for rigging: the whole body from the front, arms straight out at shoulder height, palms down, fingers apart, legs a little apart. Nothing overlaps the silhouette, and nothing is cut off',
    characters: person('The selected character', {
      details: 'a relaxed, expressionless face, clothing close to the body, hair clear of the shoulders',
      pose: 'T-pose, perfectly symmetrical',
      position: 'center',
    }),
    style: 'Technical character turnaround',
    mood: 'Neutral',
    background: 'Plain mid-gray without floor line, gradient or shadow',
    lighting: 'Flat, shadowless',
    camera: shotWith(
      'Eye-level orthographic',
      '50mm',
      'Full shot',
      'f/8.0',
      '100',
      'everything equally sharp',
    ),
    effects: 'No perspective distortion, no motion blur, clean outline',
  },
})

/**
 * The other fields keep to the frame that the scene sets: the subject is the body and costume, and
 * the focus starts at the collar. A word about eyes or hair would invite the face back in.
 * Slightly raking light brings out seams and folds, which the flat light of the T-pose would hide.
 */
export const characterHeadlessFrontSheet = picturePreset({
  id: 'preset-img-character-headless-front-sheet',
  title: 'Character Headless Front Sheet',
  chipLabel: 'Front sheet',
  category: 'Reference',
  entityType: 'character',
  prompt: {
    scene:
      'Costume reference of the selected character from the front. The picture begins just below the chin and ends below the shoes, so that no part of the face is in the frame. Cut, layers, seams, fastenings and proportions can be read like a pattern',
    characters: person('The selected character’s body and costume', {
      details: 'every garment complete and visible, natural folds, both hands open and empty',
      pose: 'Standing straight, arms slightly away from the body',
      position: 'center',
    }),
    style: 'Wardrobe department photograph',
    mood: 'Neutral, exact',
    background: 'Seamless off-white studio ground',
    lighting: 'Soft, slightly raking studio',
    camera: shotWith(
      'Eye-level orthographic',
      '50mm',
      'Full shot',
      'f/8.0',
      '100',
      'sharp from collar to shoes',
    ),
    effects: 'True fabric colors, no vignette, no grain',
  },
})

/**
 * Unlike the T-pose, this one shows bearing as well as shape, so the stance is left to the
 * character and a contact shadow ties the figure to the ground. The air above and below keeps hair
 * and shoes from being cut off.
 */
export const characterFullBody = picturePreset({
  id: 'preset-img-character-full-body',
  title: 'Character Full-Body Reference',
  chipLabel: 'Full Body',
  category: 'Reference',
  entityType: 'character',
  prompt: {
    scene:
      'Hero reference of the selected character from head to toe, with a little air above the hair and below the shoes. The stance alone says who this is: how the weight rests, what the hands do, where the chin points',
    characters: person('The selected character', {
      details: 'complete costume and signature accessories, a clear silhouette',
      pose: 'Standing in a characteristic, relaxed stance',
      position: 'center',
    }),
    style: 'Cinematic character photography',
    mood: 'Confident, self-possessed',
    background: 'A simple corner of the character’s world, quiet enough to leave the figure alone',
    lighting: 'Soft key and thin rim',
    camera: shotWith('Eye-level', '50mm', 'Full shot', 'f/4.0', '100', 'sharp on the whole figure'),
    effects: 'Natural contact shadow, Film grain',
  },
})

/**
 * The movement stops just before it lands, while its direction still shows. Line of action,
 * trailing cloth and streaked background have to agree on that direction, so a change to one must
 * be carried into the others.
 */
export const characterAction = picturePreset({
  id: 'preset-img-character-action',
  title: 'Character Action Pose',
  chipLabel: 'Action Pose',
  category: 'Acting',
  entityType: 'character',
  prompt: {
    scene:
      'The selected character at the peak of a decisive movement, an instant before it lands. One clear line of action runs from the back foot through the spine to the leading hand, and the silhouette would read in black alone',
    characters: person('The selected character', {
      details: 'hair and clothing trailing behind the movement, effort in the jaw and the hands',
      pose: 'Mid-motion, weight far off balance',
      position: 'center',
    }),
    style: 'Cinematic action still',
    mood: 'Urgent, physical',
    background: 'The place of the action, streaked in the direction of the movement',
    lighting: 'Hard, low-key rim',
    camera: shotWith('Slight low angle', '35mm', 'Medium shot', 'f/2.8', '200', 'sharp on face and hand'),
    effects: 'Motion blur at hands and hem only, dust kicked up from the ground',
  },
})

/**
 * Framed much like the portrait, but for likeness instead of mood. The face is square to the lens,
 * so both eyes lie at about the same distance and can both be sharp at f/2.8, where the portrait
 * has to pick one.
 */
export const characterHeadshot = picturePreset({
  id: 'preset-img-character-headshot',
  title: 'Character Headshot',
  chipLabel: 'Headshot',
  category: 'Reference',
  entityType: 'character',
  prompt: {
    scene:
      'Casting headshot of the selected character: forehead to collarbone, nothing between the face and the lens. An honest likeness, with every mark that makes the face its own',
    characters: person('The selected character', {
      details: 'natural skin, hair off the eyes, plain clothing at the neck, no props',
      pose: 'Facing the camera, shoulders relaxed, the hint of a thought',
      position: 'center',
    }),
    style: 'Natural casting photography',
    mood: 'Open, attentive',
    background: 'Plain warm gray, a little lighter behind the head',
    lighting: 'Soft clamshell',
    camera: shotWith('Eye-level', '85mm', 'Tight close-up', 'f/2.8', '100', 'sharp on both eyes'),
    effects: 'No retouching, no grain, no vignette',
  },
})
