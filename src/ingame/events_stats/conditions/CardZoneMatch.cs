/*
 * Ties the zone test to cards and their models; the constructors pass zone, filter and full match
 * or count on to ZoneMatch.
 */
namespace Teka.Cards;

class CardZoneMatch : ZoneMatch<Card, CardModel>
{
    public CardZoneMatch(EZone zone, CardMatch? filterMatch, bool fullMatch = false) : base(zone, filterMatch, fullMatch) { }
    public CardZoneMatch(EZone zone, CardMatch? filterMatch, MatchExpression<int>? countMatch) : base(zone, filterMatch, countMatch) { }
    public CardZoneMatch(EZone zone, CardMatch? filterMatch, string countData) : base(zone, filterMatch, countData) { }
}
