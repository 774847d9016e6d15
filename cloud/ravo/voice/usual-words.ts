/** Words of which people make names and stories, so that they can be heard before they are written anywhere. */
export const usualThings = `
  air anchor apple arrow ash autumn axe barn battle beach bell bird blade blood boat bone book bottle bread bridge
  brother candle castle cave chain child church city clock cloud coast coat coin cold crown crystal dark daughter dawn
  day death desert door dragon dream dust earth east echo edge empire engine eye family father feather ferry field fire
  fish flame flower fog forest fountain friend frost garden gate ghost glass glove gold grave hall hammer hand harbour
  hat heart hill home horse hour house ice inn iron island key king knife lake lamp lantern library light line lock lost
  map market mask mill mine mirror mist money moon morning mother mountain music night north ocean orchard palace paper
  path pier pirate queen rain ring river road rock room root rope rose sail salt sand school sea shadow ship shoe shore
  silver sister sky sleep smith smoke snow son song south spring square stair stairs star station steel stone storm story
  street summer sun sword table tea temple tide time tower town train tree valley village violin voice wall war watch
  water wave west wheel wind window wine winter witch wolf wood word world year`
  .trim()
  .split(/\s+/)

/**
 * Split at any white space, so each quality is a single word: one of two words would come apart
 * into two entries. For those, a list needs bars, as in `usualDoings`. Length matters, too:
 * `filledIn` makes up to 500 sentences from the longest list in a phrase and shares the weight
 * among them, so 100 entries get a hundredth each.
 */
export const usualQualities = `
  abandoned ancient angry bitter black blind blue brave bright broken burning clever cold copper crooked crystal dangerous dark dead
  deep empty evil forgotten frozen gentle golden green grey happy hidden hollow iron last little lonely lost lucky mad
  narrow new old pale proud quiet red sad sacred secret shy silent silver sleeping small strange strong sunken tall tired
  white wild wise young`
  .trim()
  .split(/\s+/)

/** What is told of somebody new. */
export const usualDoings = `
  is afraid of|loves|hates|fears|sells|collects|paints|builds|repairs|carries|steals|remembers|has lost|is looking for|
  knows everything about|dreams of|never speaks about|lives by|works in|grew up in|talks to|hunts|guards|makes|plays`
  .trim()
  .split(/\s*\|\s*/)

/**
 * The capitals count: `vocabularyOf` keeps each name as the way to write what sounds like it, so
 * that "ada" becomes "Ada". A spelling that was noted earlier for the same sound stays. These
 * names also step in wherever a phrase asks for a kind of thing of which nothing is known yet.
 */
export const usualNames = `
  Ada Adam Alan Alba Alex Alice Amelia Amy Andrew Anna Anton Arthur Ben Benjamin Bruno Carl Carla Charles Charlie Charlotte
  Chris Claire Daniel David Diana Edward Elena Eli Elias Elizabeth Ella Ellen Emily Emma Eric Eva Felix Finn Frank Fred
  George Grace Greta Hannah Harry Helen Henry Hugo Ian Ida Iris Isaac Isabel Jack Jacob James Jane Joe John Jonas Joseph
  Julia Kai Kate Laura Lena Leo Leon Lily Lisa Louis Lucas Lucy Luke Luna Maria Marie Mark Martha Martin Mary Max Maya Mia
  Michael Nathan Nicholas Nina Nora Oliver Olivia Oren Oscar Otto Paul Peter Philip Rachel Robert Robin Rosa Rose Sam
  Samuel Sara Sarah Simon Sophia Sophie Stella Stephen Theo Thomas Tom Victor Viola Walter William Zoe`
  .trim()
  .split(/\s+/)

/** What happens in stories: "find", "finds", "found". */
export const usualActs = `
  ask asks asked|become becomes became|believe believes believed|break breaks broke|build builds built|burn burns burned|
  burn out burns out burned out|buy buys bought|carry carries carried|come comes came|die dies died|disappear disappears
  disappeared|draw draws drew|fall falls fell|fear fears feared|fight fights fought|find finds found|follow follows followed|
  forget forgets forgot|give gives gave|go goes went|hate hates hated|hear hears heard|help helps helped|hide hides hid|
  hold holds held|keep keeps kept|kill kills killed|know knows knew|leave leaves left|lie lies lied|light lights lit|like
  likes liked|live lives lived|lose loses lost|love loves loved|make makes made|meet meets met|miss misses missed|need needs
  needed|open opens opened|own owns owned|paint paints painted|play plays played|remember remembers remembered|return
  returns returned|run runs ran|save saves saved|say says said|see sees saw|sell sells sold|sing sings sang|sleep sleeps
  slept|speak speaks spoke|steal steals stole|stop stops stopped|take takes took|talk talks talked|tell tells told|think
  thinks thought|trust trusts trusted|wait waits waited|walk walks walked|want wants wanted|wear wears wore|win wins won|work
  works worked|write writes wrote`
  .trim()
  .split(/\s*\|\s*/)
  .map((forms) => {
    // The list above wraps in the middle of some entries, as between "like" and "likes", so line
    // breaks have to part words just as spaces do.
    const words = forms.split(/\s+/)
    // All three forms of an act must have equally many words, as only their number tells where one
    // ends. "burn out burns out burned out" has six, so each form has two. With a count that three
    // doesn't divide, the cuts would fall in the wrong places.
    const length = words.length / 3
    // For "burn out" the cuts are 0 to 2, 2 to 4 and 4 to 6. The order has to stay "find",
    // "finds", "found", because `vocabularyOf` takes the forms by their place to fill its slots
    // `act`, `acts` and `acted`.
    return [0, 1, 2].map((form) => words.slice(form * length, (form + 1) * length).join(' '))
  })
