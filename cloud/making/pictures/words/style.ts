/*
 * Holds the words that tell how a picture is made and seen: its style, how much of the subject it
 * shows, and from which angle. The three tables use the bar notation of patternOf and are searched
 * separately, so a style, a framing and an angle can come out of the same text. The first word in
 * the text leads, and the upper row wins on an equal place. A text without such words yields no
 * meaning, so the lookup with findFirst can be undefined.
 */
import type { Vocabulary } from './find-words'

/**
 * These names are the required keys of styles. Their order here differs from that of the rows, and
 * the rows are what a search goes by.
 */
export type Style =
  | 'watercolour'
  | 'ink'
  | 'pencil'
  | 'oil'
  | 'comic'
  | 'anime'
  | 'noir'
  | 'concept'
  | 'photo'
  | 'film'
  | 'vintage'
  | 'pixel'
  | 'woodcut'

/**
 * General words sit in one row while phrases that contain them sit in another, and the earlier
 * start of the phrase sorts them out. "matte painting" is concept at 0 and oil at 6 through
 * "painting", so findFirst gives concept. In the same way "old photograph" is vintage at 0 and
 * photo at 4, and "古い写真" is vintage at 0 and photo at 2. In "cel.shad" the stop has a letter
 * behind it and stays a wildcard, taking a hyphen or a space. In "ink." it stands before a bar and
 * means the end of the word.
 */
export const styles: Vocabulary<Style> = {
  watercolour: 'watercolou?r|aquarell|aquarelle|acuarela|acquerell|aquarela|gouache||水彩',
  woodcut:
    'woodcut|linocut|woodblock|ukiyo|holzschnitt|linolschnitt|gravure sur bois|grabado|xilograf|xilogravura||木版|浮世絵|版画',
  pixel: 'pixel art|8-bit|16-bit|pixelkunst|pixel||ドット絵',
  pencil:
    'pencil|sketch|charcoal|storyboard|graphite|bleistift|skizze|kohlezeichnung|crayon|croquis|esquisse|fusain|lapiz|boceto|carboncillo|matita|schizzo|carboncino|lapis|esboco||鉛筆|スケッチ|素描|木炭',
  ink: 'ink.|inked|ink drawing|line art|pen and ink|etching|engraving|tusche|tinte|federzeichnung|encre|tinta|inchiostro|china.||墨|ペン画|水墨',
  comic:
    'comic|graphic novel|halftone|pop art|bande dessinee|historieta|fumett|quadrinhos||コミック|アメコミ',
  anime:
    'anime|manga|old animation|cel.shad|cartoon|zeichentrick|dessin anime|dibujos animados|cartone animato|desenho animado||アニメ|漫画|マンガ|セル画',
  oil: 'oil paint|oil on canvas|painterly|impressionis|brush ?stroke|painted|painting|van gogh|acrylic|olgemalde|gemalt|gemalde|impressionis|peinture|huile|oleo|pintura|dipint|pittura|quadro||油絵|油彩|絵画|印象派',
  noir: 'noir.|black and white|black & white|monochrom|schwarz.weiss|noir et blanc|blanco y negro|bianco e nero|preto e branco||ノワール|白黒|モノクロ',
  vintage:
    'vintage|vhs|polaroid|retro|old photograph|sepia|1920s|1930s|1950s|1970s|analog|alte fotografie|foto antigua|vieille photo|vecchia foto||レトロ|ヴィンテージ|セピア|古い写真',
  concept:
    'concept art|matte painting|illustration|storybook|picture book|konzept|bilderbuch|illustra|ilustra||イラスト|絵本|コンセプト',
  photo: 'photo|realistic|35mm film|film grain|grain.|foto|realis||写真|リアル|フィルム粒子',
  film: 'cinematic|film still|movie|anamorphic|filmisch|kino|cinematogra|cinema||映画|シネマ',
}

/**
 * Runs from the face, through the upper half and the whole body, to the land around. Like the
 * other unions it fixes which rows the table below must have.
 */
export type Framing = 'close' | 'medium' | 'full' | 'wide'
/**
 * A stop followed by a question mark isn't a word end but one optional character, so "close.?up"
 * takes "closeup", "close-up" and "close up". The stop in "face." does end the word and leaves
 * "facet" alone. Where several framings are named, the first in the text leads: "a wide landscape
 * with a face" gives wide at 2 and close at 24. "skyline" means wide here and also city in
 * settings, so it can settle both questions at once.
 */
export const framings: Vocabulary<Framing> = {
  close:
    'close.?up|extreme close|macro|headshot|head shot|portrait|face.|nahaufnahme|grossaufnahme|portrat|gesicht|gros plan|visage|primer plano|retrato|rostro|primo piano|ritratto|volto||クローズアップ|顔|肖像|ポートレート|接写',
  medium:
    'medium shot|waist.up|bust.|half.?length|halbnah|plan moyen|plano medio|mezzo busto|plano americano||ミディアム|上半身',
  full: 'full.?body|full shot|full.?length|character sheet|costume|ganzkorper|ganzfigur|plan en pied|cuerpo entero|figura intera|corpo inteiro||全身',
  wide: 'wide|establishing|panorama|landscape|vista|long shot|aerial|skyline|distance shot|totale|landschaft|weitwinkel|plan large|paysage|plano general|paisaje|campo lungo|paesaggio|plano geral|paisagem||ワイド|風景|全景|遠景',
}

/**
 * There is no name for a view straight ahead. A text that mentions no angle therefore gives
 * undefined from findFirst, and the caller has to deal with that.
 */
export type Angle = 'low' | 'high' | 'birds-eye' | 'dutch' | 'behind' | 'side'
/**
 * Opposite angles share word endings in some languages. "contrapicado" is low, and "picado" isn't
 * found inside it because a letter stands before it. A hyphen is no letter, however:
 * "contre-plongee" gives low at 0 and also high at 7 through "plongee". findFirst answers low by
 * the earlier place, but findAll returns both. "bird.?s.?eye" allows one optional character at
 * each gap and so takes "bird's eye", "birds-eye" and "birdseye". The key 'birds-eye' needs its
 * quotes because of the hyphen.
 */
export const angles: Vocabulary<Angle> = {
  'birds-eye':
    'bird.?s.?eye|top.?down|overhead|vogelperspektive|vue aerienne|vue de dessus|vista de pajaro|desde arriba|dall.alto|vista de cima||俯瞰|真上',
  low: 'low.angle|worm.?s.?eye|low angle|from below|froschperspektive|von unten|contre-plongee|contrapicado|dal basso|de baixo||ローアングル|あおり|見上げ',
  high: 'high.angle|from above|von oben|plongee|picado|aufsicht||ハイアングル',
  dutch: 'dutch|canted|tilted frame|schrage kamera|debulle|plano holandes||ダッチアングル|斜め',
  behind:
    'from behind|back view|over.the.shoulder|seen from the back|walking away|von hinten|ruckenansicht|de dos|por detras|de espaldas|di spalle|de costas||後ろ姿|背中',
  side: 'profile.|in profile|side view|from the side|im profil|seitenansicht|de profil|de perfil|di profilo||横顔|横から',
}
