namespace Zelk.Sheets;

/// <summary>All slot titles that have an id, in the lobby's order: neighbours differ in place, light and colours.</summary>
public static class SlotOrder
{
    /// <summary>By name and id. Scenes are found without regard to capitals, so no two names differ in them alone.</summary>
    public static readonly (string Name, string Id)[] All =
    [
        ("Dunmora", "1011"), ("Ostrevy", "1012"), ("Sandevo", "1056"), ("Ludrevan", "1054"), ("Trenquil", "1065"), ("Semvara", "1043"),
        ("Selquin2", "1035"), ("Ulmarro", "1038"), ("Ylvane", "1055"), ("Kevrano", "1047"), ("Solquent", "1014"), ("ZELKStar", "1036"),
        ("Rastolo", "1027"), ("Kelvoro", "1016"), ("OstrevyPlus", "1051"), ("Bexolt", "1073"), ("Vompe", "1049"), ("Aravost", "1042"),
        ("Orbisel", "1015"), ("Pelgoran", "1033"), ("Zelk", "1001"), ("Tuvessa", "1029"), ("Suvalric", "1058"), ("Brisvane", "1018"),
        ("Lumo38", "1074"), ("Lotravi", "1020"), ("Oberlux", "1053"), ("Hulmaze", "1060"), ("Darvesk", "1068"), ("Pruvelle", "1063"),
        ("Drustel", "1041"), ("GoldenVorrish", "1046"), ("Fomarel", "1022"), ("Velmira", "1031"), ("Caspiro", "1069"),
        ("KELNOVAR", "1039"), ("Yelvarn", "1064"), ("Ivokant", "1024"), ("Eskoval", "1057"), ("Selquin", "1034"), ("Brinsada", "1066"),
        ("Traxe", "1025"), ("Glavin", "1023"), ("Mapesco", "1021"), ("Kovo", "1044"), ("Tabrek", "1061"), ("Nepolar", "1048"),
        ("Elsavor", "1067"), ("Krudo", "1059"), ("Azulbeck", "1050"), ("Vorrish", "1002"), ("BrisvaneHeroes", "1071"), ("Norvu", "1070"),
        ("Ondravel", "1045"), ("Wenkiro", "1009"), ("Sunolet", "1017"), ("VorRishPantry", "1019"), ("Telquisa", "1004"),
        ("Marquelle", "1052"), ("Example", "1026"), ("Zarupel", "1030"), ("Pazoril", "1072"), ("Quilbe", "1040"), ("Korvi", "1037"),
        ("Scarab", "1032"), ("Olvatrix", "1062"),
        ("MarketStall", "8001"), ("BellFoundry", "8002"), ("FilmStudio", "8003"), ("SkiHut", "8004"), ("CityTram", "8005"),
    ];
}
