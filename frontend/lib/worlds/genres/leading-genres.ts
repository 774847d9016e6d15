import type { GenreBrief } from './universe-prompts'

/** The general brief and the genres that are asked for most. */
export const leadingGenres: Record<string, GenreBrief> = {
  '': {
    name: 'be unique and memorable; suggest the core theme; be easy to say and hard to confuse; avoid clichés',
    sections: {
      'World building':
        'Setting: where and when it takes place; Rules: the laws that shape it; Geography: its regions and what divides them; History: the events that made it',
      'Inhabitants and society':
        'Peoples: who lives there; Power: who rules and how; Daily life: work, customs and beliefs; Tensions: who stands against whom',
      'Notable elements':
        'Technology or magic: what people can do; Creatures: what else lives there; Landmarks: places everyone knows; Mysteries: what nobody can explain',
      'Themes and concepts':
        'Central question: what its stories ask; Conflict: the struggle behind all others; Mood: how it feels to be there; Possibilities: stories that could begin here',
    },
  },
  fantasy: {
    wording: 'fantasy',
    name: 'carry a sense of magic and myth; sound as if a people had spoken it for ages; hint at the source of wonder; be easy to say aloud; avoid worn fantasy syllables',
    sections: {
      'Magical system':
        'Source: where magic comes from; Practice: who can use it and how; Price: what it costs; Limits: what it can never do',
      'Realms and geography':
        'Realms: the great lands and their borders; Wild places: where nobody rules; Places of power: where magic gathers; Journeys: how people travel',
      'Societies and cultures':
        'Peoples: races and cultures; Rule: crowns, councils and orders; Faith: gods and rites; Strife: old grudges and new wars',
      'Mythology and history':
        'Creation: how the world is said to have begun; Ages: the eras people count by; Legends: heroes and monsters; Prophecy: what is still to come',
    },
  },
  scifi: {
    wording: 'science fiction',
    name: 'evoke technology and space; sound like a place or an era on a star chart; hint at the great discovery; stay plausible; be short enough for a mission patch',
    sections: {
      'Technology and science':
        'Breakthrough: the discovery that changed everything; Travel: how people cross distances; Machines: minds and bodies that were built; Limits: what science still cannot do',
      'Stellar geography':
        'Home: the worlds people come from; Frontier: where the maps end; Stations: places between the stars; Hazards: what space does to the careless',
      Civilizations:
        'Species: who shares this space; Governments: who claims authority; Economy: what is scarce; Culture: what people believe and enjoy',
      'History and conflicts':
        'First contact: how the worlds met; Wars: what was fought over; Present crisis: what is about to break; Secrets: what was hidden',
    },
  },
  cyberpunk: {
    wording: 'cyberpunk',
    name: 'sound like a city, a network or a brand; set neon against decay; carry a hard edge; hint at who owns it; fit on a sign in the rain',
    sections: {
      'Technology and society':
        'Implants: what people put into their bodies; Network: where minds meet; Surveillance: who watches; Divide: who has access and who has none',
      'Urban landscape':
        'Skyline: what rules it; Streets: life on the ground; Hidden places: where cameras do not reach; Climate: what the air is like',
      'Power structures':
        'Corporations: who owns what; State: what is left of it; Gangs: who rules by night; Resistance: who fights back',
      'Themes and conflicts':
        'Identity: what stays human; Freedom: what it costs; Betrayal: who sells whom; Hope: what is worth saving',
    },
  },
  postapocalyptic: {
    wording: 'post-apocalyptic',
    name: 'recall what was lost; sound like a name survivors would give; hint at the catastrophe; leave room for hope; be blunt and short',
    sections: {
      'Catastrophe and aftermath':
        'Event: what ended the old world; Years since: how long ago it was; Scars: what it left behind; Truth: what people believe about it',
      'Geography and resources':
        'Wastes: where nothing grows; Havens: where people last; Scarcity: what is worth killing for; Ruins: what can still be found',
      'Society and culture':
        'Communities: how survivors live together; Law: who decides; Trade: what passes for money; Memory: what is kept of the old world',
      'Threats and hopes':
        'Nature: what the land does; People: who preys on others; Unknown: what changed in the dark; Renewal: what could begin again',
    },
  },
  steampunk: {
    wording: 'steampunk',
    name: 'ring of brass and steam; sound at home in an age of empire; hint at an invention; carry elegance and grime; please the ear when announced at a station',
    sections: {
      'Technology and innovation':
        'Engines: what drives the age; Inventions: machines that should not exist; Inventors: who builds them; Accidents: what went wrong',
      'Victorian society':
        'Classes: who dines and who shovels; Manners: what is never said; Clubs: where plans are made; Rebels: who breaks the rules',
      'Industrial landscape':
        'Cities: smoke, glass and iron; Skies: what flies there; Rails and seas: how the world grew small; Wilderness: what the machines have not reached',
      'Politics and conflict':
        'Empires: who expands; Guilds: who holds the patents; Unrest: what workers demand; Intrigue: who spies on whom',
    },
  },
  horror: {
    wording: 'horror',
    name: 'unsettle before it is understood; sound ordinary at first; hint at what waits; leave the worst unsaid; stay in the mind at night',
    sections: {
      'Dark forces':
        'Evil: what it is, or seems to be; Hunger: what it wants; Signs: how it shows itself; Weakness: what holds it back',
      'Setting and atmosphere':
        'Place: where it happens; Isolation: why nobody can leave; Senses: what is heard, smelled and half seen; Time: when it is worst',
      'Human element':
        'Victims: who lives there; Guilt: what they did; Denial: why nobody speaks of it; Courage: who stays',
      'Horror themes':
        'Fear: what lies under all others; Transgression: the line that was crossed; Corruption: how good people change; Ending: what survival costs',
    },
  },
  western: {
    wording: 'western',
    name: 'sound like a place on a hand-drawn map; carry dust and distance; hint at gold, blood or both; be plain enough to shout; fit on a wooden board',
    sections: {
      'Frontier landscape':
        'Land: deserts, plains and canyons; Towns: what stands at the end of the road; Routes: trails, rails and rivers; Riches: what draws people here',
      'Law and order':
        'Lawmen: who wears the badge; Outlaws: who is wanted; Justice: how quarrels end; Codes: promises nobody breaks',
      'Society and culture':
        'Settlers: who came and why; First peoples: whose land it is; Work: how people earn a living; Gatherings: saloon, church and fair',
      'Themes and elements':
        'Freedom: what the open land promises; Revenge: debts that are still due; Change: what ends this way of life; Legend: what is told by the fire',
    },
  },
  historical: {
    wording: 'historical',
    name: 'fit the period and its language; hint at the event or the place; avoid modern words; sound like a chapter of history; be easy to remember',
    sections: {
      'Time and setting':
        'Period: the years it covers; Places: cities, courts and countryside; Daily life: food, clothes and homes; Travel: how far the world reaches',
      'Historical elements':
        'Events: what really happened; People: who is known from history; Invention: what is made up, and why; Sources: objects and papers that tell of it',
      'Society structure':
        'Ranks: who stands above whom; Faith: what people hold sacred; Work: trades and duties; Outsiders: who has no place',
      'Conflicts and changes':
        'Wars: who fights for what; Ideas: what is new and dangerous; Turning point: after which nothing is the same; Private stakes: what families can lose',
    },
  },
  superhero: {
    wording: 'superhero',
    name: 'sound bold on a cover; hint at the source of powers; carry hope and danger; work for a city, a team or an age; be unlike any known hero world',
    sections: {
      'Powers and abilities':
        'Origin: where powers come from; Range: from small gifts to godlike force; Price: what using them does; Limits: what stops them',
      'Hero society':
        'Teams: who works together; Law: what heroes may do; Masks: why names are hidden; Public: who cheers and who fears them',
      'Villains and threats':
        'Nemesis: who knows the heroes best; Plans: what they are after; Schemers: who acts without powers; Disaster: what no single hero can stop',
      'World elements':
        'City: where it all comes together; Bases: where heroes rest and plan; Technology: what evens the odds; History: the heroes before them',
    },
  },
  'urban-fantasy': {
    wording: 'urban fantasy',
    name: 'join a modern city with old magic; sound like a district or a secret; hint at the hidden side; feel present and real; be quick to say',
    sections: {
      'Magic in the modern world':
        'Hiding: how magic stays unseen; Practice: how spells and cities mix; Cost: what it takes; Change: what new machines do to old powers',
      'City landscape':
        'Districts: who rules which streets; Doors: where the other side begins; Meeting places: bars, stations and roofs; Underground: what lies below',
      'Supernatural society':
        'Kinds: who is not quite human; Courts: who keeps the peace; Trade: favours, names and debts; Outcasts: who belongs to neither side',
      'Modern elements':
        'Jobs: how a witch pays rent; Police: who investigates the impossible; Networks: how word spreads; Ordinary people: who finds out',
    },
  },
  'space-opera': {
    wording: 'space opera',
    name: 'sound vast and musical; hint at an empire, a fleet or a throne; carry romance and ruin; work as the title of a saga; be easy to chant',
    sections: {
      'Galactic scope':
        'Realms: empires, leagues and free worlds; Capital: where power sits; Borders: where it ends; Wonders: what travellers cross the stars to see',
      'Advanced technology':
        'Ships: from skiff to moon-sized fortress; Weapons: what may never be used again; Relics: what nobody can build any more; Minds: machines with a will',
      'Species and cultures':
        'Peoples: who they are and how they differ; Houses: families with a name; Faiths: what binds distant worlds; Languages: what gets lost between them',
      'Epic elements':
        'War: what divides the stars; Destiny: who was born to what; Love: which oath it breaks; Sacrifice: what victory costs',
    },
  },
  dystopian: {
    wording: 'dystopian',
    name: 'sound official and clean; hide a threat in a promise; hint at what is controlled; be something citizens must say; turn sinister on second reading',
    sections: {
      'Control system':
        'Authority: who decides; Means: how people are kept in line; Propaganda: what everybody repeats; Punishment: where people disappear to',
      'Society structure':
        'Classes: how people are sorted; Work: what each must do; Family: what is left of it; Privileges: what obedience buys',
      'Resistance elements':
        'Doubters: who asks questions; Networks: how they find each other; Acts: small and large defiance; Traitors: who cannot be trusted',
      'World state':
        'Past: what made people accept this; Outside: what lies beyond the border; Scarcity: what is rationed; Cracks: where the system begins to fail',
    },
  },
  mythological: {
    wording: 'mythological',
    name: 'sound ancient and sacred; echo a god, a river or a mountain; suit a song; invent rather than borrow; carry weight in few syllables',
    sections: {
      'Divine realm':
        'Gods: who they are and what they rule; Dwelling: where they live; Quarrels: what divides them; Laws: what binds even gods',
      'Mortal world':
        'Peoples: who worships whom; Temples: where the worlds touch; Heroes: who was chosen; Trials: what is asked of them',
      'Mythic elements':
        'Monsters: what guards and what hunts; Relics: gifts of the gods; Underworld: where the dead go; Omens: how the future speaks',
      'Eternal conflicts':
        'Order and chaos: what holds the world together; Fate and will: who can escape; Pride: what the gods punish; Return: what happens again in every age',
    },
  },
  military: {
    wording: 'military',
    name: 'sound like an operation, a front or a unit; be short and clear over a radio; hint at the terrain; carry honour and loss; avoid real operations',
    sections: {
      'Military structure':
        'Forces: who fights; Ranks: who gives orders; Units: groups with a name of their own; Traditions: what soldiers pass on',
      'Warfare elements':
        'Weapons: what decides battles; Tactics: how they are fought; Supply: what an army lives on; Intelligence: who knows what',
      'Conflict zones':
        'Fronts: where the lines run; Terrain: what helps and what kills; Cities: what war does to them; Civilians: who is caught between',
      'War aspects':
        'Cause: what each side believes; Comradeship: who would die for whom; Wounds: what never heals; Peace: what it would take',
    },
  },
  noir: {
    wording: 'noir',
    name: 'sound like a street at night; carry smoke, rain and regret; hint at a crime; be tired and elegant; suit a neon sign with one dead letter',
    sections: {
      'City atmosphere':
        'Nights: light, rain and shadow; Districts: where one goes and where one should not; Sounds: what the city sings; Season: when it is at its worst',
      'Crime world':
        'Bosses: who runs what; Rackets: where the money comes from; Fixers: who cleans up; Bodies: who is found, and where',
      'Society layers':
        'High life: who dances upstairs; Police: who can be bought; Press: who knows and keeps quiet; Forgotten: who sees everything',
      'Noir elements':
        'Detective: who asks, and why; Temptation: who should not be trusted; Past: what catches up; Truth: what it destroys',
    },
  },
  thriller: {
    wording: 'thriller',
    name: 'raise the pulse at once; hint at a threat or a deadline; be short and sharp; keep its secret; work on a file marked secret',
    sections: {
      'Suspense elements':
        'Threat: what will happen if nobody acts; Clock: how much time is left; Secrets: who knows more than they say; Twists: what turns everything round',
      'Characters and motives':
        'Target: who is in danger; Hunter: who is after them; Ally: who helps, for a price; Motive: what each would kill for',
      'Setting and atmosphere':
        'Places: where there is no way out; Systems: what is watched and what is blind; Mood: what makes the ordinary threatening; Escape: the one way left',
      'Plot elements':
        'Trigger: the event that starts it; Trail: clues, real and false; Betrayal: who changes sides; Showdown: where it must end',
    },
  },
}
