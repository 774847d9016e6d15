/*
 * Lists the words that tell how a picture is made and how it is seen: its technique or look, how
 * much of the subject is in view, and from where. These are three separate questions with a table
 * each, so one description can have an answer in all of them, as `watercolour close-up from below`
 * does. Every string gives the seven languages in the same order, parted by slashes. The constants
 * hold no state and depend on a type alone.
 */
import type { Vocabulary } from './find-words'

/**
 * The names mix techniques such as `ink` and `oil` with looks such as `noir` and `vintage`. The
 * order here is not that of the table: `woodcut` comes last in this union but second below, and
 * walking over the object's keys follows the table.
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
 * Near relatives are parted by whole phrases. English `film` alone is not listed: `film still`
 * means `film`, `film noir` means `noir`, and `film grain` means `photo`. `painted` and `painting`
 * without a named technique count as `oil`, while `matte painting`, which contains one of them,
 * stands under `concept`. French `cinéma` and `film noir` show that a word can be a style here and
 * something else in another table, since `cinéma` is also a room and a building.
 */
export const styles: Vocabulary<Style> = {
  watercolour:
    'watercolour, watercolor, gouache, storybook / Aquarell-, Wasserfarben / aquarelle, gouache / acuarela / acquerello / aquarela / 水彩',
  woodcut:
    'woodcut, linocut, woodblock, ukiyo-e / Holzschnitt, Linolschnitt / gravure sur bois, linogravure / grabado, xilografía / xilografia / xilogravura / 木版, 浮世絵, 版画',
  pixel:
    'pixel art, 8-bit, 16-bit / Pixelkunst, Pixel-Art / pixel art / pixel art / pixel art / pixel art / ドット絵',
  pencil:
    'pencil, sketch, charcoal, storyboard, graphite, line drawing / Bleistift-, Skizze, Kohlezeichnung / crayon, croquis, esquisse, fusain / lápiz, boceto, carboncillo / matita, schizzo, carboncino / lápis, esboço, carvão / 鉛筆, スケッチ, 素描, 木炭',
  ink: 'ink, inked, ink drawing, line art, pen and ink, etching, engraving / Tusche-, Tinte, Federzeichnung / encre / tinta / inchiostro, china. / nanquim, tinta / 墨, ペン画, 水墨',
  comic:
    'comic, graphic novel, halftone, pop art / Comic / bande dessinée / cómic, historieta / fumetto / quadrinhos / コミック, アメコミ',
  anime:
    'anime, manga, old animation, cel-shaded, cel shading, cartoon / Anime, Manga, Zeichentrick- / anime, manga, dessin animé / anime, manga, dibujos animados / anime, manga, cartone animato, cartoni animati / anime, mangá, desenho animado / アニメ, 漫画, マンガ, セル画',
  oil: 'oil paint, oil painting, oil on canvas, painterly, impressionist, impressionism, brush stroke, painted, painting, van gogh, acrylic / Ölgemälde, Ölbild, gemalt, Gemälde, Impressionismus / peinture, huile, impressionniste / óleo, pintura, impresionista / dipinto, pittura, olio su tela, impressionista / óleo, pintura, impressionista / 油絵, 油彩, 絵画, 印象派',
  noir: 'noir, film noir, black and white, black & white, monochrome / schwarz-weiß, schwarzweiß, Schwarzweiß- / film noir, noir et blanc / blanco y negro / bianco e nero / preto e branco / ノワール, 白黒, モノクロ',
  vintage:
    'vintage, vhs, polaroid, retro, old photograph, old photo, sepia, 1920s, 1930s, 1950s, 1970s / alte Fotografie, altes Foto, Retro / vieille photo, rétro / foto antigua, retro / vecchia foto, retrò / foto antiga, retrô / レトロ, ヴィンテージ, セピア, 古い写真',
  concept:
    'concept art, matte painting, illustration, illustrated / Konzeptzeichnung, Illustration / illustration / ilustración / illustrazione / ilustração, ilustrações / イラスト, コンセプト',
  photo:
    'photo, photograph, photorealistic, realistic, 35mm film, film grain, grainy / Foto, fotorealistisch, realistisch, Fotografie / photo, photographie, réaliste / foto, fotografía, realista / foto, fotografia, realistico, realistica / foto, fotografia, realista / 写真, リアル, フィルム粒子',
  film: 'cinematic, film still, movie, anamorphic / filmisch, Kino- / cinématographique, cinéma / cinematográfico, cine / cinematografico, cinema / cinematográfico, cinema / 映画, シネマ',
}

/**
 * Runs from the nearest view to the farthest, from a face to a whole landscape.
 */
export type Framing = 'close' | 'medium' | 'full' | 'wide'
/**
 * Words for the subject of a picture count as framing too: `face` and `portrait` mean `close`,
 * while `landscape` and `skyline` mean `wide`. Some of them work in two tables at once. `skyline`
 * is also a word for the setting `city`, and `character sheet` gives `full` here and `around` in
 * `angles`, because such a sheet shows the whole figure from several sides.
 */
export const framings: Vocabulary<Framing> = {
  close:
    'close-up, closeup, macro, headshot, head shot, portrait, face / Nahaufnahme, Großaufnahme, Porträt, Portrait, Gesicht / gros plan, visage, portrait / primer plano, retrato, rostro, cara. / primo piano, ritratto, volto / retrato, rosto, close / クローズアップ, 顔, 肖像, ポートレート, 接写',
  medium:
    'medium shot, waist-up, bust., half-length / halbnah, Halbfigur / plan moyen, plan américain / plano medio, plano americano / mezzo busto, piano americano / plano médio / ミディアム, 上半身',
  full: 'full body, full shot, full-length, character sheet, costume design, head to toe / Ganzkörper-, Ganzfigur, von Kopf bis Fuß / plan en pied, corps entier / cuerpo entero, de cuerpo completo / figura intera, corpo intero / corpo inteiro / 全身',
  wide: 'wide, wide shot, establishing, panorama, panoramic, landscape, vista, long shot, aerial, skyline, distance shot / Totale, Landschaft, Weitwinkel, Panorama / plan large, paysage, panorama / plano general, paisaje, panorama / campo lungo, paesaggio, panorama / plano geral, paisagem, panorama / ワイド, 風景, 全景, 遠景',
}

/** `around` shows somebody from the front, from the side and from behind. */
export type Angle = 'around' | 'low' | 'high' | 'birds-eye' | 'dutch' | 'behind' | 'side'
/**
 * Opposite angles can share their letters. French `contre-plongée` is `low` and contains
 * `plongée`, which is `high`, and Spanish `contrapicado` and `picado` stand the same way, with
 * `low` placed before `high` in the table. `birds-eye` needs its quotes because a bare key cannot
 * hold a hyphen. `walking away` is an angle here, though its first word is also a pose.
 */
export const angles: Vocabulary<Angle> = {
  around:
    'turnaround, reference sheet, model sheet, character sheet, front side and back, three views, three full-length views / Charakterbogen, Modellbogen, drei Ansichten / trois vues, planche de personnage / tres vistas, hoja de personaje / tre viste, scheda personaggio / três vistas, ficha de personagem / 三面図, 設定画',
  'birds-eye':
    "bird's eye, birds eye, top-down, overhead / Vogelperspektive / vue aérienne, vue de dessus / vista de pájaro, desde arriba / dall'alto / vista de cima / 俯瞰, 真上",
  low: "low angle, low-angle, worm's eye, from below / Froschperspektive, von unten / contre-plongée / contrapicado / dal basso / de baixo, contra-plongée / ローアングル, あおり, 見上げ",
  high: "high angle, from above / von oben, Aufsicht / plongée, vue d'en haut / picado / inquadratura alta / de cima / ハイアングル",
  dutch:
    'dutch angle, dutch tilt, canted, tilted frame / schräge Kamera / cadrage débullé / plano holandés / piano olandese / plano holandês / ダッチアングル',
  behind:
    'from behind, back view, over the shoulder, seen from the back, walking away / von hinten, Rückenansicht / de dos / de espaldas, por detrás / di spalle / de costas / 後ろ姿, 背中',
  side: 'profile., in profile, side view, from the side / im Profil, Seitenansicht, von der Seite / de profil / de perfil / di profilo / de perfil / 横顔, 横から',
}
