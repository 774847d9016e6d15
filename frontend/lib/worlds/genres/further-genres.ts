/*
 * Supplies the genre briefs from action to romance as constant data without logic.
 * generation-templates.ts merges it between the leading and closing tables, then turns each brief
 * into one prompt for a universe name and one for its description. The genre key selects the
 * prompts, while the brief's fields feed their text: wording goes into the opening sentence, name
 * into the list of demands on a name, and sections into the headed lists of the description.
 * Changing a string here therefore changes what is asked for in that genre, and genres.test.ts
 * checks the resulting shape.
 */
import type { GenreBrief } from './universe-prompts'

/**
 * Write each part of name as a bare verb phrase, because it becomes a bullet under "The name
 * should:". Commas are free inside an item: 'Obstacles: seas, peaks and jungles' stays one bullet,
 * whereas a semicolon would start another and break the count of four per section. A second colon
 * in an item fails the test pattern as well. Section titles end up in capitals and may hold just
 * letters, commas, spaces and hyphens, so an apostrophe or digit in one fails too. A key also
 * found in leadingGenres would replace that brief.
 */
export const furtherGenres: Record<string, GenreBrief> = {
  action: {
    wording: 'action',
    name: 'hit hard and fast; hint at danger or speed; be one or two words; look good in capitals; avoid known film titles',
    sections: {
      'Missions and stakes':
        'Goal: what must be done; Stakes: who is lost if it fails; Deadline: how long is left; Odds: why it seems impossible',
      'Heroes and enemies':
        'Heroes: what they do better than anyone; Team: who has their back; Enemy: who stands in the way; Grudge: what makes it personal',
      'Arenas of action':
        'Cities: roofs, streets and tunnels; Wild places: what the land throws at them; Strongholds: how they are guarded; Vehicles: what is driven, flown and wrecked',
      'Rules of combat':
        'Skills: how people fight; Gear: what they carry; Injury: what a hit does; Lines: what heroes refuse to do',
    },
  },
  adventure: {
    wording: 'adventure',
    name: 'awaken the wish to travel; hint at a treasure or a place beyond the maps; sound warm and bold; suit the cover of an old atlas; be easy to say',
    sections: {
      'The unknown':
        'Blank spaces: where nobody has been; Legend: what is said to lie there; Maps: who drew them and what they hide; Signs: what shows the way',
      'Lands and routes':
        'Ports: where journeys begin; Obstacles: seas, peaks and jungles; Waystations: where travellers meet; Seasons: when the way is open',
      'Travellers and rivals':
        'Explorers: who goes and why; Companions: who joins them; Rivals: who wants to be first; Locals: who was there all along',
      'Treasures and trials':
        'Prize: what is worth the risk; Guardians: what protects it; Riddles: what must be understood; Return: how people come back changed',
    },
  },
  'alternate-history': {
    wording: 'alternate history',
    name: 'sound like a country or an age that never was; hint at the moment of change; be plausible in a newspaper; carry an irony; keep to the language of the time',
    sections: {
      'Point of divergence':
        'Moment: what happened differently; Cause: why; First years: what followed at once; Forgotten: what never came to be',
      'World order':
        'Powers: who rules now; Borders: how the map looks; Alliances: who needs whom; Colonies: who is not free',
      'Life and technology':
        'Inventions: what came early, late or never; Cities: what they look like; Culture: music, fashion and faith; Language: what words mean here',
      'Known and unknown people':
        'Famous names: what became of them; New leaders: who rose instead; Ordinary people: how they live; Dissenters: who dreams of another history',
    },
  },
  biography: {
    wording: 'biographical',
    name: 'suit the story of one life; hint at a place or a calling; be honest and plain; carry respect; read well on the spine of a book',
    sections: {
      'The life':
        'Person: who they are; Origins: family and first home; Calling: what they could not help doing; Turning points: choices that made them',
      'Time and places':
        'Era: what the world was like; Homes: where they lived; Workplaces: where it happened; Events: what history did to them',
      'People around them':
        'Family: who loved and who hindered; Teachers: who opened the door; Rivals: who doubted them; Friends: who stayed',
      'Legacy and truth':
        'Work: what they left; Contradictions: what does not fit the legend; Sources: letters, pictures and voices; Meaning: why this life matters now',
    },
  },
  children: {
    wording: "children's",
    name: 'be fun to say aloud; sound friendly and a little strange; hint at something to discover; be easy to read for beginners; make a child smile',
    sections: {
      'A world to play in':
        'Look: colours, shapes and sizes; Rules: what is possible here that is not at home; Favourite places: where children would go first; Weather: what falls from the sky',
      'Friends and funny folk':
        'Heroes: who children want to be; Helpers: animals, toys or grown-ups; Troublemakers: who makes mischief; Secrets: who is not what they seem',
      'Everyday adventures':
        'Quests: small tasks that grow big; Games: what everybody plays; Food: what is eaten; Feasts: what is celebrated',
      'Feelings and lessons':
        'Worries: what is hard at this age; Courage: how it is found; Friendship: how quarrels end; Comfort: how every story lands softly',
    },
  },
  comedy: {
    wording: 'comedy',
    name: 'be funny without explaining itself; sound almost serious; hint at what always goes wrong; have a rhythm; bear repeating',
    sections: {
      'Comic premise':
        'Idea: what is absurd about this world; Logic: why everybody thinks it normal; Running jokes: what keeps happening; Limits: what is never laughed at',
      'Characters and quirks':
        'Fools: who believes in themselves too much; Straight faces: who suffers them; Pairs: who should never be in one room; Weaknesses: what everyone can exploit',
      'Places of chaos':
        'Home: where it starts; Work: where it gets worse; Public places: where everybody sees it; Worst place: where it must never happen, and does',
      'Rules of comedy':
        'Tone: gentle, dry or mad; Escalation: how small lies grow; Reversals: who ends up on top; Heart: what makes it matter',
    },
  },
  contemporary: {
    wording: 'contemporary',
    name: 'sound like a place one could live in; be simple and precise; hint at a feeling; avoid grand words; suit a conversation',
    sections: {
      'Present-day setting':
        'Town: where people live; Streets: what is on the corner; Homes: how they are furnished; News: what everyone talks about',
      'People and communities':
        'Generations: who lives with whom; Jobs: what pays the rent; Groups: who belongs and who does not; Online: how people are close and apart',
      'Pressures of today':
        'Money: who has it and who needs it; Time: what nobody has enough of; Change: what is disappearing; Questions: what divides a dinner table',
      'Personal stories':
        'Wishes: what people want and do not say; Secrets: what would change everything; Meetings: who runs into whom; Turning points: decisions on an ordinary day',
    },
  },
  crime: {
    wording: 'crime',
    name: 'hint at a case or a place; sound like a file or a headline; be sober and cold; raise a question; be short',
    sections: {
      'Crime and law':
        'Offences: what is done here; Police: how they work; Courts: who is judged; Loopholes: who never is',
      Investigators:
        'Lead: who cannot let go; Methods: how they find out; Partners: who disagrees with them; Price: what the work does to them',
      'Underworld and suspects':
        'Organisations: who runs it; Individuals: who acts alone; Witnesses: who saw it and is silent; Motives: greed, love, fear or shame',
      'Scenes and evidence':
        'Places: where it happened; Traces: what was left; Puzzles: what does not fit; Truth: what it will cost to prove',
    },
  },
  drama: {
    wording: 'dramatic',
    name: 'carry feeling without sentiment; hint at a bond or a wound; sound human; leave room for silence; be easy to remember',
    sections: {
      Relationships:
        'Families: who is tied to whom; Loves: who holds on; Debts: what is owed and never said; Distance: who no longer speaks',
      'Social setting':
        'Place: where everybody knows everybody; Expectations: what one does here; Work: what people live by; Change: what threatens it',
      'Inner conflicts':
        'Wishes: what people want; Needs: what they really lack; Fears: what holds them back; Lies: what they tell themselves',
      'Turning points':
        'Arrival: who comes or comes back; Revelation: what comes to light; Choice: what cannot be undone; Aftermath: how life goes on',
    },
  },
  'fairy-tale': {
    wording: 'fairy-tale',
    name: 'sound as if it had always been told; hint at a wood, a crown or a wish; be simple and strange; please a child and trouble a grown-up; suit "once upon a time"',
    sections: {
      'Enchanted places':
        'Kingdom: who wears the crown; Woods: what one must not do there; Houses: who lives in the crooked one; Thresholds: where magic begins',
      'Magic and bargains':
        'Wishes: who grants them; Prices: what is asked in return; Curses: what breaks them; Threes: what always comes three times',
      'Figures and helpers':
        'Youngest: who sets out; Royals: who waits; Witches: who is wiser than she seems; Animals: who speaks, and to whom',
      'Morals and shadows':
        'Virtues: what is rewarded; Faults: what is punished; Darkness: what older tellers did not leave out; Endings: who lives happily, and who does not',
    },
  },
  literary: {
    wording: 'literary',
    name: 'have more than one meaning; be quiet and exact; hint at an image that returns; avoid the obvious; read well in a sentence',
    sections: {
      'Place and perception':
        'Setting: a place seen closely; Seasons: how time is felt; Objects: things that carry memory; Silence: what is not spoken of',
      'Inner lives':
        'Voices: who tells and who is told about; Contradictions: what people are at once; Memory: what is true and what is kept; Longing: what cannot be had',
      'Society and history':
        'Class: what nobody mentions; Heritage: what was handed down; Events: what the world does to private lives; Outsiders: who sees most clearly',
      'Themes and form':
        'Question: what the stories turn over; Motifs: images that come back; Structure: how time is arranged; Language: how it sounds here',
    },
  },
  'magical-realism': {
    wording: 'magical realism',
    name: 'sound like a real village with a secret; hint at a wonder nobody questions; be warm and melancholy; carry a taste or a smell; be easy to say',
    sections: {
      'The everyday':
        'Village or city: where it is; Families: who has always lived there; Work: what hands do all day; Food: what is cooked on which day',
      'Quiet wonders':
        'Marvels: what happens and surprises nobody; Gifts: who has one; Weather: what it answers to; Limits: what even wonders cannot change',
      'Memory and ancestors':
        'Dead: who still comes to supper; Stories: who tells them; Places: where the past has stayed; Forgetting: what it does',
      'Love, power and fate':
        'Loves: who waited how long; Rulers: who fears the truth; Omens: what everyone could see; Return: what happens again',
    },
  },
  mystery: {
    wording: 'mystery',
    name: 'raise a question; hint at a place or an object; be elegant; give nothing away; make sense only at the end',
    sections: {
      'The puzzle':
        'Riddle: what cannot be explained; Circumstances: why it seems impossible; Past case: what is linked to it; Answer: what was in plain sight',
      'Sleuths and suspects':
        'Sleuth: how they think; Companion: who asks our questions; Suspects: who had reason; Liars: who lies, and about what',
      'Places with secrets':
        'House or town: where everyone meets; Locked rooms: where nobody could have been; Records: where the truth is filed; Outside: why nobody can leave',
      'Clues and misdirection':
        'Clues: what gives it away; False trails: what misleads; Rules: how fairly it is played; Revelation: how it is told',
    },
  },
  paranormal: {
    wording: 'paranormal',
    name: 'suggest a presence; sound like a place people avoid; stay calm; hint at what returns; work as a whispered word',
    sections: {
      Phenomena:
        'Appearances: what is seen and heard; Patterns: when and where it happens; Explanations: what believers and sceptics say; Proof: what nobody can dismiss',
      'Haunted places':
        'Houses: who lived there; Landscape: where compasses fail; Borders: where the worlds touch; Objects: what should not be kept',
      'Gifted and hunters':
        'Mediums: who hears them; Investigators: who measures; Frauds: who lives off it; Marked: who was touched and changed',
      'Rules of the beyond':
        'Spirits: who stays and why; Contact: how it is made; Danger: what can cross over; Rest: what brings peace',
    },
  },
  philosophical: {
    wording: 'philosophical',
    name: 'hold an idea in a word; be clear and open; hint at a question; sound calm; grow with thought',
    sections: {
      'Central question':
        'Question: what this world is built to ask; Thought experiment: what is different from ours; Consequences: what follows from it; Blind spot: what nobody there can see',
      'Schools of thought':
        'Doctrines: what people hold true; Teachers: who is followed; Heretics: who is silenced; Practice: how ideas shape a day',
      'Order of society':
        'Justice: how it is measured; Freedom: what one may choose; Duty: what one owes to others; Knowledge: who may have it',
      'Dilemmas and lives':
        'Choices: where every answer costs; Seekers: who sets out to know; Doubt: what it does to a believer; Peace: how people live without an answer',
    },
  },
  political: {
    wording: 'political',
    name: 'sound like a state, a house or a scandal; be sober; hint at power and its price; fit a headline; avoid real parties',
    sections: {
      'State and institutions':
        'Constitution: how power is meant to work; Offices: who holds them; Capital: where it is decided; Reality: how power really works',
      'Parties and factions':
        'Camps: who wants what; Leaders: who leads and who follows; Donors: who pays; Defectors: who could change sides',
      'Public and press':
        'Voters: what they fear and hope; Media: who sets the subject; Streets: who protests; Rumours: what everybody believes',
      'Crises and intrigues':
        'Crisis: what cannot wait; Scandal: what must not come out; Deals: who gets what; Principles: what somebody will not sell',
    },
  },
  realism: {
    wording: 'realistic',
    name: 'sound like a real place; be modest; hint at work or landscape; avoid symbols; be easy to believe',
    sections: {
      'Place and livelihood':
        'Region: land, weather and roads; Work: what people live by; Housing: who lives how; Money: what things cost',
      'People and bonds':
        'Families: how they get by; Neighbours: who helps; Institutions: school, clinic and office; Newcomers: how they are received',
      Circumstances:
        'Limits: what cannot be changed; Chances: who gets one; Illness and luck: what strikes anyone; Law: how it reaches people',
      'Truthful conflicts':
        'Quarrels: about what matters every day; Compromises: what people live with; Dignity: what nobody gives up; Change: what one person can do',
    },
  },
  romance: {
    wording: 'romance',
    name: 'sound warm and full of promise; hint at a place where people meet; carry longing; avoid sugar; be good to say softly',
    sections: {
      'Settings for love':
        'Meeting place: where eyes first meet; Seasons: when hearts open; Hideaways: where two can be alone; Distance: what lies between them',
      'Lovers and rivals':
        'Two people: who they are without each other; Attraction: what draws them; Rivals: who else has a claim; Friends: who sees it first',
      Obstacles:
        'Duty: what forbids it; Past: who was hurt before; Misunderstanding: what was never said; Choice: what must be given up',
      'Tenderness and growth':
        'Gestures: how love shows itself here; Trust: how it is won; Crisis: when all seems lost; Promise: how it ends, or begins',
    },
  },
}
