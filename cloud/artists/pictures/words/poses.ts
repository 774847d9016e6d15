/*
 * Ties words for what somebody does, and for what one sits or lies on, to a small set of names in
 * seven languages. Each string keeps one order, with slashes between the languages and commas
 * between the words: English, German, French, Spanish, Italian, Portuguese, Japanese. Both tables
 * are plain constants keyed by the union above them, with no state. The import brings in a type,
 * so it is gone once compiled.
 */
import type { Vocabulary } from './find-words'

/** What somebody does, as far as it can be seen. */
export type Pose = 'sleeps' | 'lies' | 'rides' | 'sits' | 'flies' | 'runs' | 'walks' | 'raises' | 'spreads'

/**
 * The groups follow the look of the body, not the dictionary: kneeling and crouching count as
 * `sits`, while dancing, waving, jumping and pointing share `raises`. Japanese verbs are mostly
 * cut to the part that stays the same, so 歩 covers 歩く and 歩いて. Bare 寝 is not listed under
 * `sleeps`, since 寝そべ, which begins with it, belongs to `lies`.
 */
export const poses: Vocabulary<Pose> = {
  sleeps:
    'asleep, sleeping, sleeps, sleep, sleepy, napping, dozing, curled up / schläft, schlafen., schlafend, schlafende, schlafender, schlafendes, schlafenden, eingeschlafen / dort., endormi, endormie, dormant / duerme, durmiendo, dormido, dormida, durmiente / dorme, dormono, addormentato, addormentata, che dorme / dorme, dormindo, adormecido, adormecida / 眠, 寝て, 寝る, 寝ている',
  lies: 'lying, lies., laying, lying down, reclining / liegt, liegen., liegend, liegende / allongé, allongée, couché, couchée / tumbado, tumbada, acostado, acostada / sdraiato, sdraiata / deitado, deitada / 横たわ, 寝そべ',
  rides:
    'riding, rides, on horseback, astride, on a horse / reitet, reiten., reitend, reitende, auf einem Pferd / à cheval, chevauche, chevauchant / montando, monta a, a caballo, cabalga, cabalgando / cavalca, a cavallo / montando, monta um, a cavalo, cavalga, cavalgando / 乗って, 乗る, に乗った',
  sits: 'sitting, sits., seated, sat., sit., kneeling, kneels, crouching, crouches / sitzt, sitzen., sitzend, sitzende, sitzender, kniet, kniend, kniende, hockt, kauert / assis, assise, agenouillé, agenouillée, accroupi, accroupie / sentado, sentada, arrodillado, arrodillada / seduto, seduta, siede, inginocchiato, inginocchiata / sentado, sentada, ajoelhado, ajoelhada / 座って, 座る, 座った, ひざまず, しゃがん',
  flies:
    'flying, flies., soaring, in flight, gliding, in the sky, in the air / fliegt, fliegen., fliegend, fliegende, am Himmel / vole, volent, volant., dans le ciel / volando, vuela, vuelan, en el cielo / vola, volano, in volo, volando, nel cielo / voando, voa, voam, no céu / 飛ぶ, 飛んで, 飛んでいる',
  runs: 'running, runs., run., chasing, racing, sprinting, galloping / rennt, rennen., rennend, läuft / court., courent, courant / corriendo, corre, corren / corre, corrono, correndo / corre, correndo, correm / 走',
  walks:
    'walking, walks, strolling, hiking, marching, wandering / geht, gehen., spaziert, wandert / marche., marchant, se promène / caminando, camina, pasea, paseando / cammina, camminando, passeggia / caminhando, caminha, andando, passeia / 歩',
  spreads:
    't-pose, arms outstretched, arms spread, arms wide open / T-Pose, ausgebreitete Arme, ausgebreiteten Armen / bras écartés, bras ouverts / brazos abiertos / braccia aperte / braços abertos / Tポーズ, 両手を広げ',
  raises:
    'dancing, dances, waving, waves at, cheering, celebrating, jumping, pointing / tanzt, tanzen., tanzend, tanzende, winkt, jubelt, springt / danse., dansent, dansant, salue / bailando, baila, saludando, saltando / balla, ballano, danza., saluta, salta / dançando, dança., acenando, pulando / 踊, 手を振, 跳',
}

/** What one sits or lies on. */
export type Seat = 'bed' | 'sofa' | 'bench' | 'chair'

/**
 * These nouns also occur in other tables, sometimes under another name. `bench` is a seat of its
 * own here but falls under `chair` in `things`, and `sofa` is also a word for the setting `room`.
 * After changing a word here, look at those two tables as well.
 */
export const seats: Vocabulary<Seat> = {
  bed: 'bed, mattress / Bett / lit. / cama / letto. / cama / ベッド, 布団',
  sofa: 'sofa, couch / Sofa, Couch / canapé / sofá / divano / sofá / ソファ',
  bench: 'bench / Bank., Parkbank, Bänken / banc. / banco / panchina / banco / ベンチ',
  chair:
    'chair, armchair, throne, stool, rocking chair / Stuhl, Sessel, Thron, Hocker, Schaukelstuhl / chaise, fauteuil, trône, tabouret / silla, sillón, trono, taburete / sedia, poltrona, trono, sgabello / cadeira, poltrona, trono, banquinho / 椅子, 玉座',
}
