const readers =
  'children|kids|toddlers|pupils|(?:first|second|third|fourth)[ -]graders|class|kinder|schulkinder|schüler|klasse|erstklässler|zweitklässler|drittklässler|enfants|élèves|classe|niños|niñas|alumnos|clase|bambin[ie]|alunni|crianças|alunos|turma'
const atSchool =
  '(?:in )?(?:the|der|my|meiner|de la|della|da) [\\p{L}\\d.-]+ (?:grade|class|klasse|clase|classe)|\\d\\p{L}?'
const ofAge =
  '(?:aged?|ab|von|im alter von|from|between|de|di|da) \\d+(?: ?(?:[-–]|to|and|bis|und|à|a|y|e) ?\\d+)?(?: (?:years?|jahren?|ans|años|anni|anos))?'

/** In "bakes a cake for the class to share", the class belongs to the story. */
const next = 'about|of|where|in which|über|von|in dem|in der|wo|sobre|sur|où|su|sul|di|de|dove|onde|donde'

const audience = new RegExp(
  `,? ?(?<!\\p{L})(?:for|für|pour|para|per)(?: (?!her |his |their |ihre|seine|su |sa |sua )[\\p{L}-]+){0,2}? (?:${readers})(?!\\p{L})(?: (?:${atSchool}|${ofAge})(?!\\p{L}))?(?= *(?:$|[,.:;!?]|(?:${next})(?!\\p{L})))|子ども向けの?|子供向けの?`,
  'giu',
)

/** Who is to read a text is no part of it: "a story about the forest, for children in the second grade". */
export const withoutAudience = (wish: string): string => wish.replace(audience, '')
