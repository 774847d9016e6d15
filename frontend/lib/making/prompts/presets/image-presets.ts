import type { PromptPreset } from '../prompt-template'
import * as characters from './character-pictures'
import * as stories from './story-pictures'
import * as world from './world-pictures'

/** In the order in which lists show them. */
export const IMAGE_PROMPT_PRESETS: readonly PromptPreset[] = [
  characters.characterReference,
  characters.characterExpression,
  world.placeEstablishing,
  world.placeMoodVariants,
  world.itemHero,
  world.itemInUse,
  stories.sceneKeyframe,
  stories.storyboardProductionBoard,
  stories.movieKeyArt,
  stories.bookCover,
  stories.universeStyleBible,
  stories.generalCinematicStill,
  characters.characterPortrait,
  characters.characterTPose,
  characters.characterHeadlessFrontSheet,
  characters.characterFullBody,
  characters.characterAction,
  characters.characterHeadshot,
  world.placeAerial,
  world.placeInterior,
  world.placeDetail,
  world.itemDetail,
  world.itemMaterialStudy,
  world.itemPackShot,
]
