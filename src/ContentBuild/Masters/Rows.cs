namespace Vorsk.ContentBuild.Masters;

// What a row of each table in content/masters holds. The README there tells what the columns mean.

sealed record HeroRow(Place Place, int Id, string Class, int Guild, int Gender, int Side);
sealed record RankRow(Place Place, int Rank, int Levels, int Shards, int Gold);
sealed record GearRow(Place Place, string Piece, int Number, string Material, string Rare);
sealed record GearLevelRow(Place Place, int Level, int? Hero, int? Gold, int? Tier, int? Materials, int? Rare);
sealed record SkillWaysRow(Place Place, int Skill, string Second, string Third, string Fourth);
sealed record WayRow(Place Place, string Way, string Name);
sealed record SkillLearningRow(Place Place, int Way, int Hero, int Gold, int Books);
sealed record SkillLevelRow(Place Place, int Level, int Hero, int Gold);

sealed record ItemRow(Place Place, string Name, long Id, int Type, int? Tab, int? Gold, int? Experience, long Text);

sealed record StoryRow(
    Place Place, int Chapter, int Zone, int Battle, string Script, string Material, int? ShardsEasy, int? ShardsNormal,
    int? ShardsHard,
    int Easy, int Normal, int Hard) : IMissionRow;
sealed record DailyRow(Place Place, string Kind, int Type, int Group, int? World, int Battle, string Script, int Easy, int Normal,
    int Hard) : IMissionRow;
sealed record LootRow(Place Place, string Kind, int Difficulty, int Energy, string Always, int? Draws, string Drawn);
sealed record AdviceRow(Place Place, int Group, string Class, string Scripts);
sealed record WorldRow(Place Place, int Id, int Type);
sealed record FeatureRow(Place Place, int Id, string Name, int Level);
sealed record EnemyRow(Place Place, int Id, int Type);
sealed record SpeakerRow(Place Place, int Id, string Name, string Text);
sealed record DialogueRow(Place Place, int Group, string When, int Chapter, string Speaker, string Mood);

sealed record ShopRow(
    Place Place, int Id, string Page, string Section, string Cost, int Price, string Limit, int? Count, string Lists,
    string Store, int? Draws,
    string Contents, string Text);
sealed record OfferRow(Place Place, int Id, int Product, string When);

sealed record TaskRow(Place Place, int Id, string Period, string Counts, int Goal, string Reward, int? Experience, string Text);
sealed record ChallengeRow(Place Place, int Row, string Counts, int[] Goals, string Reward, int[] Numbers);
sealed record FirstWinRow(Place Place, long Mission, string Reward);
sealed record GiftRow(Place Place, string Reward);

sealed record TypeRow(Place Place, string Table, int Id, string Name, string Description);

sealed record NewPlayerRow(Place Place, int[] Heroes, string Bag, string Inbox);
sealed record CodeRow(Place Place, string Code, string Reward);

/// <summary>A mission with the level that heroes should have in each difficulty.</summary>
interface IMissionRow
{
    Place Place { get; }
    int Battle { get; }
    string Script { get; }
    int Easy { get; }
    int Normal { get; }
    int Hard { get; }
}

/// <summary>Single numbers; numbers.csv tells what each of them means.</summary>
sealed record Numbers(
    int Levels, int PlayerStep, double PlayerStepByCube, int EnergyCap, int EnergyCapByLevel,
    int EnergySeconds,
    int HeroExp, int HeroWins, double HeroWinsBySquare, int Power, int Gold, int GoldByLevel, int ShardWins, int DailyTries,
    int ShowdownRewards,
    int BagPlaces, int BagMore, int BagPrice, int BagMost, int FriendPoints, int FriendsMost);
