namespace Game.Jobs;

public static partial class BasicDataConfig
{
    /// <summary>
    /// Couples' names, both families' joined; they are their jobs' ids. The first one stands below the groom's picture: what is also a man's
    /// first name comes first, and a woman's last.
    /// </summary>
    public static readonly string[] coupleNames =
    [
        "Marlow-Flores", "Park-Birch", "Campos-Ueda", "Costa-Nilsen", "Boateng-Winter", "Barrow-Clover", "Reyes-Quinn", "Calder-Jansen",
        "Cohen-Vega", "Rahman-Brandt", "Wagner-Duarte", "Imai-Winter", "Brandt-Weaver", "Park-Winter", "Idris-Birch", "Benitez-Vidal",
        "Farouk-Quinn", "Umar-Doyle", "Wang-Lopez", "Vogel-Haas", "Dahl-Willow", "Wang-Hale", "Oakes-Costa", "Varga-Brook",
        "Wagner-Brandt", "Heath-Zhao", "Stone-Tran", "Ramos-Mabry", "Santos-Winter", "Sadiq-Ngo", "Lin-Jimenez", "Jasper-Haas",
        "Cedar-Weaver", "Lin-Thorne", "Sparrow-Moreau", "Rossi-Laurent", "Yusuf-Campos", "Doyle-Tanaka", "Quinn-Garnet", "Moreau-Flores",
        "Soto-Quinn", "Vidal-Wang", "Mabry-Moreau", "Nakata-Yara", "Stone-Willow", "Sadiq-Calder", "Cohen-Kimura", "Silva-Brook",
        "Brandt-Lund", "Weaver-Rossi", "Olsen-Lark", "Moss-Arroyo", "Salim-Nash", "Ghosh-Zamora", "Diallo-Sparrow", "Brandt-Ibarra",
        "Laurent-Elm", "Jimenez-Park", "Osman-Stone", "Cedar-Garnet", "Rossi-Patel", "Varga-Kowal", "Falk-Reed", "Pine-Navarro",
        "Iqbal-Okafor", "Flores-Chandra", "Grove-Flores", "Iqbal-Amari", "Sokolov-Wood", "Haas-Keller", "Adair-Lark", "Quinn-Fern",
        "Tran-Novak", "Zamora-Wagner", "Maple-Eberle", "Tanaka-Zhao", "Sadiq-Blom", "Osman-Vogel", "Park-Patel", "Osman-Dahl",
        "Sky-Patel", "Brandt-Hale", "Calder-Hoang", "Rivera-Galan", "Delgado-Moreau", "Yilmaz-Blom", "Dahl-Abara", "Walsh-Flores",
        "Ueda-Crane", "Nilsen-Zeller", "Asher-Campos", "Hoang-Zeller", "Obi-Flores", "Joshi-Moss", "York-Nilsen", "Silva-Duarte",
        "Diallo-Sokolov", "Santos-Singh", "Sky-Lund", "Farouk-Chandra", "Dahl-Moreau", "Keller-Singh", "Tariq-Galan", "Heath-Arroyo",
        "Torres-Ngo", "Valdez-Fern", "Asher-Torres", "Lin-Cohen", "Tariq-Kaya", "Nilsen-Garnet", "Navarro-Imai", "Umar-Tran",
        "Suarez-Mendes", "Imai-Zamora", "Hansen-Jansen", "Patel-Ingram", "Tariq-Hazel", "Atkins-Kowal", "Sato-Kaya", "Hansen-York",
        "Moss-Rossi", "Nakata-Nilsen", "Idris-Cedar", "Dahl-Ingram", "Haruki-Sato", "Heath-Mirza", "Sky-Ziegler", "Zamora-Abara",
        "Singh-Moss", "Chandra-Doyle", "Ortega-Hazel", "Singh-Grove", "Reyes-Meyer", "Park-Clover", "Salim-Patel", "Chandra-Frost",
        "Ghosh-Eberle", "Atkins-Flores", "Yamada-Santos", "Zamora-Fern", "Silva-Yara", "Varga-Elm", "Arroyo-Amari", "Dahl-Thorne",
        "Falk-Reyes", "Hansen-Hollis", "Atkins-Joshi", "Hollis-Leclair", "Suarez-Jansen", "Wood-Medina", "Valdez-Kaya", "Quinn-Elm",
        "Brandt-Nash", "Sage-Winter", "Tariq-Quinn", "Suarez-Elm", "Tran-Flores", "Thorne-Tamura", "Anders-Rivera", "Yusuf-Haas",
        "Adair-Flores", "Farouk-Greco", "Silva-Zhao", "Doyle-Vidal", "Brandt-Medina", "Tariq-Torres", "Vidal-Sky", "Darzi-Vogel",
        "Kofi-Hale", "Bellamy-Crane", "Svensson-Rowan", "Vogel-Atkins", "Brook-Robin", "Medina-Zamora", "Yusuf-Svensson", "Tanaka-Hazel",
        "Kofi-Rowan", "Tamura-Tran", "Singh-Svensson", "Jimenez-Teller", "Vogel-Kaya", "Rossi-Hazel", "Falk-Pine", "Osman-Duarte",
        "Robin-Mabry", "Campos-Jansen", "Ramos-Campos", "Hollis-Linden", "Farouk-Nilsen", "Joshi-Falk", "Idris-Santos", "Costa-Park",
        "Sokolov-Galan", "Imai-Galan", "Reed-Tanaka", "Pavlov-Mirza", "Haruki-Quinn", "Navarro-Maple", "Cohen-Nilsen", "Anders-Mirza",
    ];
}
