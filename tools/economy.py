#!/usr/bin/env python3
"""economy.py [--film] [DAYS]: three players who pay nothing play sixty days with the settings as they are in content/.

Prints what they earn and spend in coins. With --film they watch a film each day. Who changes a price, a present or the
calendar runs it before and after. How people play is a guess, and stands in PLAYERS; what a level asks and pays, what the
stands earn and what events give is read.
"""
import collections, json, os, random, re, sys

CONTENT = os.path.join(os.path.dirname(os.path.dirname(os.path.abspath(__file__))), 'content')
Player = collections.namedtuple('Player', 'name tries visits skill points')   # a day; of the levels' own share; for the cup
PLAYERS = [Player('10 minutes', 4, 2, 0.75, 155), Player('40 minutes', 13, 3, 0.95, 230), Player('2 hours', 38, 5, 1, 250)]
GOES_ON = 0.25          # of lost tries, for the first price
SEEDS = 20


def text_of(path):
    with open(os.path.join(CONTENT, path), encoding='utf-8') as file:
        return file.read()


def settings(name):     # without the remarks, which never stand within a text here
    return json.loads(re.sub(r'(?m)^\s*//.*$|\s//[^"\n]*$', '', text_of(f'settings/{name}.json')))


def coins(pack):        # as many as are in it on average
    if 'packs' in pack: pack = pack['packs'][0]
    if 'm_ChildPacks' in pack: return sum(coins(child) for child in pack['m_ChildPacks'])
    things = pack.get('m_Products', [])
    drawn = sum(thing.get('m_Weight', 0) for thing in things)
    return sum(thing['m_Count'] * (thing['m_Weight'] / drawn if drawn else 1) for thing in things
               if re.match('products/(Coins|page-)', thing['m_Source']))


# --- what there is

MAIN_ROW = text_of('settings_levels/Levels/Match3Levels.xml').split('</')[0]
LEVELS = [(int(pays), int(share or 100) / 100)   # what a win pays, and how many games are won
          for pays, share in re.findall(r'<level [^>]*file="st\d+" coins="(\d+)"[^>]*?(?: d="(\d+)")?/>', MAIN_ROW)]
LOOKS = sorted(step['customizationData']['price'] for house in settings('BuildingsSettings')['building'] for step in house['steps']
               if step.get('customizationData', {}).get('price'))
STANDS = {stand['businessName']: stand for stand in settings('BusinessSettings')['businessList'] if 'income' in stand}
PACKS = {pack.get('m_Key'): pack for pack in settings('ProductsPackStorage')['m_Packs']}
PRESENTS = [coins(PACKS[f'DailyBonus{day}']) for day in range(1, 8)]
TALE = [(level, coins(PACKS[key])) for level, key in ((8, 'trainingDay1Reward'), (12, 'trainingDay2Reward'), (27, 'chapter1Day1Reward'),
        (41, 'chapter1Day2Reward'), (56, 'chapter1Reward'), (73, 'chapter2Day1Reward'), (90, 'chapter2Day2Reward'), (110, 'chapter2Reward'))]
GOING_ON = PACKS['OutOfMovesProducts']['m_ChildPacks'][0]['m_Price']
BOOSTERS = min(booster['price'][0] for booster in settings('BoosterSettings')['boosterItems'])
FILM = settings('GameSettings')['videoCoins']
EVENTS = {event['id']: event for event in settings('SpecialEventsSettings')['items']}
CALENDAR = settings('EventCalendar')
CUPS = [(cup, EVENTS['Tournaments']['parts'][i]['rewards']) for i, cup in enumerate(settings('GuestBoard')['cups'])]


def part(event, name):
    return next((each for each in EVENTS[event]['parts'] if name in each['type']), None)


def event_of(day):
    return next((entry['id'] for entry in CALENDAR['events'] if 'firstDay' in entry and entry['firstDay'] <= day % CALENDAR['period'] <= entry['lastDay']), None)


def gift(event, wins, track):      # coins for the win of that number
    if track: return sum(coins(each['pack']) for each in part(event, 'RewardPart')['rewards'] if each['level'] == wins)
    if line := part(event, 'LineEventPart'): return sum(coins(each) for each in line['reward']['m_ChildPacks'] if each['m_Level'] == wins)
    chest = part(event, 'ChestPart')
    return coins(chest['m_Pack']) if chest and wins % chest['match3Data']['step'] == 0 else 0


def prize(cup, rewards, points):   # the guests play as in GuestBoard.cpp
    guests = [cup['mostScores'] * (0.08 * luck + 0.92 * luck ** 8) for luck in (random.random() for _ in range(cup['guests']))]
    place = 1 + sum(score > points for score in guests)
    return next((coins(each['pack']) for each in rewards if place <= each['level']), 0) if points else 0


# --- one player's days

def play(player, days, film):
    got, spent = collections.Counter(), collections.Counter()
    level, wins, event_wins, looks, held, most = 0, 0, 0, 0, 300, 0
    boosters, built, points, start, event, when = 6, {}, [0] * len(CUPS), random.randrange(60), None, {}
    ahead = [(name, stand.get('price', 0)) for name, stand in STANDS.items()]
    ahead += [(name, sum(price['value'] for price in stand['upgrades'][size]['prices'])) for size in (0, 1) for name, stand in STANDS.items()]

    def pay(kind, price):
        nonlocal held
        if held < price: return False
        held -= price
        spent[kind] += price
        return True

    for day in range(days):
        if event_of(start + day) != event: event, event_wins = event_of(start + day), 0
        today = collections.Counter()
        for _ in range(player.tries):
            track = bool(event and level >= 29 and part(event, 'LevelEventPart') and random.random() < 0.5)
            pays, share = (20, 0.8) if track or level >= len(LEVELS) else LEVELS[level]
            if boosters and share < 0.7: boosters, share = boosters - 1, share + 0.15
            won = random.random() < share * player.skill
            if not won and random.random() < GOES_ON and pay('going on', GOING_ON): won = random.random() < 0.75
            if not won: continue
            wins += 1
            today['levels'] += pays + int(random.expovariate(1 / 8))   # and for moves that are left
            if event: event_wins += 1; today['events'] += gift(event, event_wins, track)
            if level >= 40: points = [each + player.points for each in points]
            if not track and level < len(LEVELS):
                level += 1
                today['tale'] += sum(gift for at, gift in TALE if at == level)
        if level >= 7: today['presents'] += PRESENTS[day % 7]
        if level >= 7 and film: today['films'] += FILM
        for name, size in built.items():
            stand = STANDS[name]
            full = 16 * 3600 // stand['time'][size] if 'time' in stand else stand['maxCount']   # so often while he is awake
            today['stands'] += stand['income'][size] * min(player.visits, full)
        for i, (cup, rewards) in enumerate(CUPS):
            if (day + 1) % cup['days'] == 0: today['cup'] += prize(cup, rewards, points[i]); points[i] = 0
        got += today
        held += sum(today.values())
        most = max(most, held)
        while level >= 9 and ahead and pay('stands', ahead[0][1]): name, _ = ahead.pop(0); built[name] = built.get(name, -1) + 1
        while boosters < 3 and player.tries > 4 and pay('boosters', BOOSTERS): boosters += 3
        while looks < (0 if level < 9 else len(LOOKS) // 2 if level < 56 else len(LOOKS)) and pay('looks', LOOKS[looks]): looks += 1
        if looks == len(LOOKS): when.setdefault('all looks', day + 1)
        if level == len(LEVELS): when.setdefault('last level', day + 1)
    return {'wins': wins, **{f'+ {kind}': sum_ / days for kind, sum_ in got.items()}, 'coins a day': sum(got.values()) / days,
            **{f'- {kind}': sum_ / days for kind, sum_ in spent.items()}, 'looks': looks, 'most ever held': most,
            **{f'{what} on day': day for what, day in when.items()}}


def main():
    days = next((int(word) for word in sys.argv[1:] if word.isdigit()), 60)
    columns = []
    for player in PLAYERS:
        random.seed(1)
        runs = [play(player, days, '--film' in sys.argv) for _ in range(SEEDS)]
        columns.append({key: sorted(run.get(key, 0) for run in runs)[SEEDS // 2] for run in runs for key in run})
    keys = list(dict.fromkeys(key for column in columns for key in column))
    order = ['wins', 'coins a day', '+', '-', 'looks', 'most ever held', 'last level on day', 'all looks on day']
    print(f"{'':20}" + ''.join(f'{player.name:>12}' for player in PLAYERS))
    for key in sorted(keys, key=lambda each: (order.index(each if each in order else each[0]), each)):
        print(f'{key:20}' + ''.join(f"{round(column[key]) if column.get(key) else '-':>12}" for column in columns))


if __name__ == '__main__': main()
