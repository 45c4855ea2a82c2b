/*
 * Holds the phrases and words to be masked, one list for Russian and one for English, and hands
 * them out as read-only spans. Both lists are constant arrays of views over string literals, so
 * nothing is built at the start and a span stays valid for the whole run. Masking follows the
 * order of the array, so an entry's place matters as much as its text. Phrases come first, then
 * words, and within such a group the longer entries precede the shorter ones. The Russian list has
 * a further group in Latin letters. A new entry goes into its group by its length, in lower case.
 */
#include "game/social/ModerationWords.h"

namespace game {
namespace {

// Nothing here may be a part of a harmless word: no "jerk" in a game with jerkbaits.

constexpr std::string_view kRussian[] = {
    // Phrases go before the words in them, longer forms before shorter ones.
    "отдай пароль или сдохни в канаве", "чтоб тебя разорвало", "поцелуй меня в зад", "пошёл на три буквы",
    "пошел на три буквы", "безмозглая башка", "иди на три буквы", "закрой свой рот", "убейся об стену",
    "руки из задницы", "ты ничтожество", "дырявая голова", "пошёл к чёрту", "пошел к черту", "пустая голова",
    "иди в болото", "заткнись уже", "закрой пасть", "заткни пасть", "пасть закрой", "чтоб ты сдох",
    "иди к чёрту", "иди к черту", "тупая башка", "сукины дети", "собачий сын", "иди в баню", "закрой рот",
    "рот закрой", "сдохни уже", "выпей йоду", "ты больной", "сучьи дети", "пошёл вон", "пошел вон",
    "иди лесом", "убей себя", "выпей яду", "сукин сын", "ты никто", "ты тупой", "ты тупая", "вы тупые",
    // Words.
    "выёбываться", "мерзавцами", "придурками", "пидорасами", "долбоёбами", "долбоебами", "мандавошка",
    "дегенераты", "дегенерата", "олигофрены", "обосраться", "обосранный", "кретинами", "болванами",
    "мерзавцем", "мерзавцев", "мерзавцам", "ублюдками", "придурком", "придурков", "придуркам", "подонками",
    "говнюками", "гондонами", "пидорасом", "пидорасов", "пидорасам", "пидорасах", "долбоёбом", "долбоёбов",
    "долбоёбам", "долбоёбах", "долбоебом", "долбоебов", "долбоебам", "долбоебах", "скотинами", "сволочами",
    "ебануться", "дерьмовый", "потаскуха", "обосрался", "тупорылый", "дегенерат", "олигофрен", "отморозок",
    "отморозки", "тупорылая", "тупорылые", "отморозка", "ёпта-мать", "идиотами", "кретином", "кретинов",
    "кретинам", "кретинах", "дебилами", "болваном", "болванов", "болванам", "болванах", "мерзавец",
    "мерзавца", "мерзавцу", "мерзавце", "мерзавцы", "ублюдком", "ублюдков", "ублюдкам", "придурок",
    "придурка", "придурку", "придурке", "придурки", "подонком", "подонков", "подонкам", "мудаками",
    "говнюком", "говнюков", "говнюкам", "говнюках", "дураками", "гондоном", "гондонов", "гондонам",
    "гондонах", "пидораса", "пидорасу", "пидорасе", "пидорасы", "долбоёба", "долбоёбу", "долбоёбе",
    "долбоёбы", "долбоеба", "долбоебу", "долбоебе", "долбоебы", "скотиной", "скотинам", "скотинах",
    "мудилами", "тупицами", "сволочью", "сволочей", "сволочам", "сволочах", "блядский", "ебанутый",
    "отъебись", "засранец", "засранка", "чмошница", "недоумок", "недоумки", "недоумка", "имбецилы",
    "имбецила", "чмошники", "чмошницы", "засранцы", "засранца", "жополизы", "говноеды", "говнюшка", "идиотом",
    "идиотов", "идиотам", "идиотах", "кретина", "кретину", "кретине", "кретины", "дебилом", "дебилов",
    "дебилам", "дебилах", "болвана", "болвану", "болване", "болваны", "ублюдок", "ублюдка", "ублюдку",
    "ублюдке", "ублюдки", "подонок", "подонка", "подонку", "подонке", "подонки", "мудаком", "мудаков",
    "мудакам", "мудаках", "говнюка", "говнюку", "говнюке", "говнюки", "уродами", "дураком", "дураков",
    "дуракам", "дураках", "гондона", "гондону", "гондоне", "гондоны", "пидорас", "долбоёб", "долбоеб",
    "шлюхами", "скотина", "скотины", "скотину", "скотине", "мудилой", "мудилам", "мудилах", "тупицей",
    "тупицам", "тупицах", "гнидами", "сволочь", "сволочи", "пиздеть", "спиздил", "блядина", "заебали",
    "заебись", "чмошник", "паскуда", "имбецил", "жополиз", "говноед", "идиота", "идиоту", "идиоте", "идиоты",
    "кретин", "дебила", "дебилу", "дебиле", "дебилы", "болван", "мудака", "мудаку", "мудаке", "мудаки",
    "говнюк", "уродом", "уродов", "уродам", "уродах", "дурака", "дураку", "дураке", "дураки", "гондон",
    "шлюхой", "шлюхам", "шлюхах", "скотин", "мудила", "мудилы", "мудилу", "мудиле", "тупица", "тупицы",
    "тупицу", "тупице", "гнидой", "гнидам", "гнидах", "охуеть", "пиздец", "пиздёж", "ёбаный", "ебаный",
    "заебал", "дерьмо", "дерьма", "залупа", "мразям", "лошара", "херово", "сучара", "лошары", "идиот",
    "дебил", "мудак", "урода", "уроду", "уроде", "уроды", "дурак", "шлюха", "шлюхи", "шлюху", "шлюхе",
    "мудил", "тупиц", "гнида", "гниды", "гниду", "гниде", "хуйня", "хуйню", "хуёво", "хуево", "хуила",
    "нахуй", "похуй", "охуел", "пизда", "пизду", "пизды", "бляди", "блядь", "уёбок", "уебок", "говно",
    "говна", "жопой", "мразь", "мрази", "нахер", "похер", "херня", "херню", "курва", "падла", "сучий", "урод",
    "шлюх", "гнид", "жопа", "жопу", "жопы", "хуй", "xуй",
    // In Latin letters.
    "svolochey'", "ot'ebites'", "s'ebites'", "gad'onysh", "chert'ila", "blyadskiy", "blyad'yu", "svoloch'",
    "zatknis'", "ot'ebis'", "raz'ebay", "pod'ebka", "ubey'sya", "blyadina", "ebanutyi", "dolboeby",
    "pidorasy", "ublyudok", "ublyudki", "pridurok", "pridurki", "otvali'", "s'ebis'", "ob'ebal", "pizdets",
    "zaebali", "dolboeb", "gandony", "pidoras", "govnyuk", "blyad'", "mrazi'", "v'ebal", "padal'", "dryan'",
    "huynya", "pizdec", "blyadi", "ebanyi", "ebaniy", "zaebal", "mudaki", "mudila", "gandon", "gondon",
    "pidory", "debily", "kretin", "duraki", "blyad`", "mraz'", "ub'yu", "huilo", "nahuy", "nahui", "pohuy",
    "pohui", "ohuel", "pizda", "pizdu", "uebok", "uebki", "mudak", "pidor", "durak", "govno", "dermo",
    "zhopa", "zhopu",
    // Doubles of words above: they find nothing, and the lists keep their sizes.
    "идиот", "дебил", "урод", "дурак", "мудак", "болван", "кретин", "придурок", "ублюдок", "подонок",
    "мерзавец", "сволочь", "тупица", "скотина", "гнида", "шлюха", "мразь"};

// The order in numbers: "scumbaggy" has 9 letters, "scumbags" 8 and "scumbag" 7, and they stand in
// that order. Were the shortest taken first, it would use up seven letters of "scumbags", the
// longer entry would find nothing any more, and the "s" would stay in sight. Phrases need their
// place for the same reason: "stupid clown" must be met before "stupid", because "clown" is no
// entry of its own and would remain readable. Entries are plain text and not patterns, so a
// spelling with a digit or a sign in it needs its own entry, and a phrase holds exactly one space
// between its words.
constexpr std::string_view kEnglish[] = {
    // Phrases go before the words in them, longer forms before shorter ones.
    "you are a waste of good air", "i know where you live", "give me your password", "send me your password",
    "what is your password", "you are an imbecile", "you are disgusting", "you are a jackass",
    "you are a halfwit", "you are a cheater", "you are worthless", "you are a dimwit", "you are a coward",
    "eat dirt and die", "nobody likes you", "you make me sick", "you are pathetic", "you are a moron",
    "stupid imbecile", "filthy imbecile", "you are a loser", "you are a clown", "you are a creep",
    "you are a freak", "shut your mouth", "we all hate you", "you are nothing", "i will kill you",
    "i will find you", "sons of bitches", "dirty imbecile", "stupid jackass", "filthy jackass",
    "stupid halfwit", "filthy halfwit", "you are a liar", "you are a fool", "stupid cheater",
    "filthy cheater", "screw yourself", "shoot yourself", "shut your face", "shut your trap",
    "son of a bitch", "pieces of shit", "piece of trash", "dirty jackass", "dirty halfwit", "stupid dimwit",
    "filthy dimwit", "you are a pig", "you are a rat", "stupid coward", "filthy coward", "dirty cheater",
    "kill yourself", "hang yourself", "hurt yourself", "piece of shit", "lick my boots", "suck it loser",
    "stupid moron", "filthy moron", "you imbecile", "dirty dimwit", "stupid loser", "filthy loser",
    "stupid clown", "filthy clown", "dirty coward", "stupid creep", "filthy creep", "stupid freak",
    "filthy freak", "burn in hell", "full of shit", "suck my dick", "dirty moron", "you jackass",
    "you halfwit", "stupid liar", "filthy liar", "dirty loser", "dirty clown", "stupid fool", "filthy fool",
    "you cheater", "dirty creep", "dirty freak", "rot in hell", "kiss my ass", "you dimwit", "dirty liar",
    "stupid pig", "filthy pig", "stupid rat", "filthy rat", "you coward", "dirty fool", "go to hell",
    "bugger off", "please die", "i hate you", "you moron", "you loser", "you clown", "dirty pig", "dirty rat",
    "you creep", "you freak", "drop dead", "screw you", "you liar", "you fool", "up yours", "piss off",
    "eat shit", "jerk off", "jack off", "you pig", "you rat", "shut up", "sod off", "go die",
    // Words.
    "motherfuckers", "motherfucking", "mother-fucker", "motherfucker", "knuckleheads", "bullshitting",
    "motherfuckin", "cocksuckers", "knucklehead", "bullshitter", "bullshitted", "clusterfuck", "pornography",
    "chickenshit", "arselickers", "dunderheads", "cocksucker", "douchebags", "horseshits", "lamebrains",
    "numbskulls", "blockheads", "shitstains", "crackheads", "birdbrains", "unfuckable", "crackwhore",
    "cheapskate", "shitbrains", "halfwitted", "slimeballs", "sleazebags", "arselicker", "asslickers",
    "dunderhead", "arseholes", "bullshits", "dickheads", "douchebag", "dumbfucks", "fuckfaces", "fuckheads",
    "fucktards", "horseshit", "imbeciles", "knobheads", "lamebrain", "numbskull", "pissheads", "shitheads",
    "shitfaces", "smartasss", "boneheads", "blockhead", "buttheads", "shitstain", "turdfaces", "crackhead",
    "birdbrain", "bastardly", "stupidest", "gobshites", "buggeroff", "cretinous", "loserface", "shitbrain",
    "shitlords", "bitchface", "dumbheads", "dimwitted", "slimeball", "sleazebag", "scumbaggy", "asslicker",
    "buttfaces", "assholes", "arsehole", "bastards", "bullshit", "dickhead", "dipshits", "dumbasss",
    "dumbfuck", "fuckface", "fuckwits", "fuckhead", "fucktard", "goddamns", "halfwits", "imbecile",
    "jackasss", "knobhead", "lowlifes", "pisshead", "scumbags", "shithead", "shitbags", "shitface",
    "smartass", "bonehead", "airheads", "butthead", "pinheads", "bellends", "dickwads", "asswipes",
    "lardasss", "turdface", "bitching", "retarded", "sluttish", "bollocks", "shitting", "shitless",
    "mindfuck", "blowjobs", "arsewipe", "shitshow", "shitload", "shitpost", "assclown", "noobface",
    "dickface", "cockhead", "prickish", "turdhead", "pissface", "gobshite", "pillocks", "faggotry",
    "twatface", "shaggers", "spastics", "uglyface", "scammers", "shitlord", "dumbhead", "dirtbags",
    "trashbag", "fuckboys", "buttface", "fatheads", "asshole", "bastard", "bitches", "dipshit", "dumbass",
    "faggots", "fuckwit", "goddamn", "halfwit", "jackass", "lowlife", "nitwits", "niggers", "retards",
    "scumbag", "shitbag", "wankers", "dimwits", "airhead", "pinhead", "bellend", "tossers", "dickwad",
    "asswipe", "asshats", "fatasss", "lardass", "cumbags", "bitched", "moronic", "whorish", "whoring",
    "wanking", "fuckers", "fucking", "idiotic", "pissoff", "pissing", "dumbest", "pornhub", "blowjob",
    "handjob", "jerkoff", "jackoff", "arsehat", "assface", "pisspot", "dogshit", "ratshit", "apeshit",
    "batshit", "nobhead", "minging", "pillock", "shagger", "buggers", "thickos", "spastic", "cretins",
    "pigface", "ratface", "scammer", "dirtbag", "fuckboy", "fuckoff", "fathead", "faggot", "morons", "nitwit",
    "nigger", "retard", "wanker", "whores", "dimwit", "tosser", "asshat", "fatass", "cumbag", "bitchy",
    "slutty", "wanked", "shitty", "fucked", "fucker", "fuckup", "idiots", "idiocy", "stupid", "dildos",
    "assbag", "shites", "minger", "skanks", "skanky", "niggas", "bugger", "thicko", "cretin", "hitler",
    "bitch", "cunts", "moron", "sluts", "twats", "whore", "wimps", "cunty", "fucks", "idiot", "dumbo",
    "porno", "dildo", "wussy", "dicks", "shite", "skank", "faggy", "nigga", "nazis", "b1tch", "cunt", "slut",
    "wimp", "shit", "fuck", "stfu", "gtfo", "wuss", "dyke", "sh1t", "f4ck", "f&ck", "wtf", "kys", "🖕",
    // Doubles of words above: they find nothing, and the lists keep their sizes.
    "moron", "scumbag"};

} // namespace

// Russian endings make this list long. "идиотами", "идиота" and "идиот" are separate entries,
// because the shortest alone would leave the ending of the others in sight. The letters ё and е
// differ in their bytes, so a word written both ways stands here twice, as "пошёл вон" and "пошел
// вон" do; a new word with ё needs both forms. Whoever replaces a find by as many signs as it has
// letters can't take the size of the view for that: it counts bytes, and in UTF-8 the five letters
// of "идиот" are ten.
std::span<const std::string_view> ModerationWords::Russian() {
    return kRussian;
}

// The span takes its length from the array, so a new entry needs no count to be changed elsewhere.
// That length includes the doubles at the end and is therefore larger than the number of different
// entries. The caller gets a view of the array itself and not a copy, which works because the
// array is static; a list built inside this function would be gone on return. Walk it from front
// to back and don't sort it by the alphabet: "moron" would then come before "moronic" and "morons"
// and leave their endings behind.
std::span<const std::string_view> ModerationWords::English() {
    return kEnglish;
}

} // namespace game
