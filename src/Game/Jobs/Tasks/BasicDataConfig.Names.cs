namespace Game.Jobs;

public static partial class BasicDataConfig
{
    /// <summary>Couples' names, both families' joined; they are their jobs' ids.</summary>
    public static readonly string[] coupleNames =
    [
        "Marlow-Flores", "Park-Birch", "Campos-Ueda", "Costa-Nilsen", "Winter-Boateng", "Barrow-Clover", "Reyes-Quinn", "Calder-Jansen",
        "Cohen-Vega", "Rahman-Brandt", "Wagner-Duarte", "Imai-Winter", "Brandt-Weaver", "Winter-Park", "Birch-Idris", "Benitez-Vidal",
        "Quinn-Farouk", "Umar-Doyle", "Wang-Lopez", "Vogel-Haas", "Dahl-Willow", "Wang-Hale", "Oakes-Costa", "Varga-Brook",
        "Wagner-Brandt", "Zhao-Heath", "Stone-Tran", "Ramos-Mabry", "Santos-Winter", "Sadiq-Ngo", "Lin-Jimenez", "Haas-Jasper",
        "Cedar-Weaver", "Lin-Thorne", "Sparrow-Moreau", "Rossi-Laurent", "Yusuf-Campos", "Doyle-Tanaka", "Quinn-Garnet", "Moreau-Flores",
        "Soto-Quinn", "Vidal-Wang", "Mabry-Moreau", "Nakata-Yara", "Stone-Willow", "Sadiq-Calder", "Cohen-Kimura", "Silva-Brook",
        "Brandt-Lund", "Weaver-Rossi", "Lark-Olsen", "Moss-Arroyo", "Salim-Nash", "Ghosh-Zamora", "Diallo-Sparrow", "Brandt-Ibarra",
        "Laurent-Elm", "Jimenez-Park", "Osman-Stone", "Cedar-Garnet", "Rossi-Patel", "Varga-Kowal", "Falk-Reed", "Pine-Navarro",
        "Okafor-Iqbal", "Flores-Chandra", "Grove-Flores", "Iqbal-Amari", "Sokolov-Wood", "Haas-Keller", "Lark-Adair", "Fern-Quinn",
        "Tran-Novak", "Zamora-Wagner", "Maple-Eberle", "Tanaka-Zhao", "Blom-Sadiq", "Vogel-Osman", "Park-Patel", "Osman-Dahl",
        "Sky-Patel", "Brandt-Hale", "Calder-Hoang", "Rivera-Galan", "Delgado-Moreau", "Yilmaz-Blom", "Dahl-Abara", "Walsh-Flores",
        "Ueda-Crane", "Nilsen-Zeller", "Asher-Campos", "Hoang-Zeller", "Obi-Flores", "Joshi-Moss", "York-Nilsen", "Silva-Duarte",
        "Diallo-Sokolov", "Santos-Singh", "Sky-Lund", "Chandra-Farouk", "Dahl-Moreau", "Keller-Singh", "Galan-Tariq", "Arroyo-Heath",
        "Torres-Ngo", "Fern-Valdez", "Asher-Torres", "Lin-Cohen", "Kaya-Tariq", "Nilsen-Garnet", "Navarro-Imai", "Tran-Umar",
        "Suarez-Mendes", "Imai-Zamora", "Hansen-Jansen", "Patel-Ingram", "Hazel-Tariq", "Atkins-Kowal", "Sato-Kaya", "Hansen-York",
        "Moss-Rossi", "Nakata-Nilsen", "Cedar-Idris", "Dahl-Ingram", "Sato-Haruki", "Mirza-Heath", "Sky-Ziegler", "Zamora-Abara",
        "Singh-Moss", "Chandra-Doyle", "Ortega-Hazel", "Singh-Grove", "Reyes-Meyer", "Clover-Park", "Salim-Patel", "Chandra-Frost",
        "Ghosh-Eberle", "Atkins-Flores", "Yamada-Santos", "Fern-Zamora", "Yara-Silva", "Varga-Elm", "Arroyo-Amari", "Dahl-Thorne",
        "Falk-Reyes", "Hansen-Hollis", "Atkins-Joshi", "Hollis-Leclair", "Suarez-Jansen", "Wood-Medina", "Kaya-Valdez", "Quinn-Elm",
        "Brandt-Nash", "Sage-Winter", "Tariq-Quinn", "Suarez-Elm", "Tran-Flores", "Thorne-Tamura", "Anders-Rivera", "Haas-Yusuf",
        "Adair-Flores", "Greco-Farouk", "Silva-Zhao", "Doyle-Vidal", "Brandt-Medina", "Tariq-Torres", "Vidal-Sky", "Darzi-Vogel",
        "Hale-Kofi", "Bellamy-Crane", "Svensson-Rowan", "Vogel-Atkins", "Brook-Robin", "Medina-Zamora", "Svensson-Yusuf", "Tanaka-Hazel",
        "Kofi-Rowan", "Tamura-Tran", "Singh-Svensson", "Jimenez-Teller", "Kaya-Vogel", "Hazel-Rossi", "Falk-Pine", "Duarte-Osman",
        "Robin-Mabry", "Campos-Jansen", "Ramos-Campos", "Hollis-Linden", "Nilsen-Farouk", "Joshi-Falk", "Santos-Idris", "Costa-Park",
        "Sokolov-Galan", "Imai-Galan", "Reed-Tanaka", "Pavlov-Mirza", "Quinn-Haruki", "Navarro-Maple", "Cohen-Nilsen", "Anders-Mirza",
    ];
}
