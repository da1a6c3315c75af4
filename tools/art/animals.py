"""Animals among the avatars, in the order of their numbers."""
from drawing import INK, both, line, oval, path, rect, use
from faces import BROWN, DARK, SKULL, cheeks, ears, eyes, muzzle, points, smile

ANIMALS = {
    "tiger": use("head-tiger"),
    "elephant": use("head-elephant"),
    "parrot": use("head-parrot"),
    "bear": use("head-bear"),
    "panda":
        rect(0, 0, 100, 100, 0, "#7DD3A8") + ears(DARK, DARK) + path(SKULL, "#fff")
        + both(oval(35, 50, 14, 17, DARK, 25)) + muzzle("#F1EDF8", DARK, 17, 14, 76) + eyes(49, 1.25),
    "fox":
        rect(0, 0, 100, 100, 0, "#7CCBE0") + points("#E9692C", "#5B2A20")
        + path("M50 20C72 18 92 40 92 58C84 84 62 96 50 96S16 84 8 58C8 40 28 18 50 20Z", "#F4813A")
        + both(path("M8 60Q32 54 50 72V96C34 95 15 84 8 60Z", "#FFF4E6")) + oval(50, 72, 8, 6, BROWN) + smile(BROWN, 82) + eyes(47),
    "cat":
        rect(0, 0, 100, 100, 0, "#F9B9CC") + points("#7F86A8", "#F3A7B4") + path(SKULL, "#9AA1C2")
        + line("M50 18V30M38 20L40 30M62 20L60 30", "#646B90", 5.5) + oval(50, 74, 20, 14, "#F2F1FA")
        + path("M44 66H56Q55 73 50 73T44 66Z", "#F27F97") + line("M50 73V77M42 77Q46 83 50 77Q54 83 58 77", "#646B90", 3.5)
        + both(line("M8 66L24 69M9 78L24 76", "#F2F1FA", 3.5)) + eyes(),
    "dog":
        rect(0, 0, 100, 100, 0, "#5CC0B4") + path(SKULL, "#FFEBCB")
        + path("M50 16C76 16 88 34 88 52C82 66 60 68 55 50Q52 30 50 16Z", "#C98546")
        + both(path("M22 22C4 20 -2 44 4 66Q12 78 22 64Q28 40 32 24Z", "#A5652F")) + path("M42 80H58V87A8 8 0 0 1 42 87Z", "#F2707F")
        + oval(50, 66, 10, 7.5, BROWN) + line("M50 70V77M38 77Q44 84 50 78Q56 84 62 77", BROWN, 4) + eyes(),
    "rabbit":
        rect(0, 0, 100, 100, 0, "#A6DB7C") + both(oval(33, 22, 11, 28, "#EDE8F7", -8) + oval(33, 24, 5.5, 20, "#F6AFC0", -8))
        + oval(50, 66, 37, 33, "#EDE8F7") + cheeks("#F6AFC0", 76) + path("M44 72H56Q55 79 50 79T44 72Z", "#E8708A")
        + rect(44.5, 83, 11, 10, 3, "#fff") + line("M50 79V83M40 82Q45 87 50 83Q55 87 60 82", "#8A7FA8", 3.5)
        + eyes(58, 1.4, "#CFC6E6"),
    "monkey":
        rect(0, 0, 100, 100, 0, "#FFD05C") + ears("#7B4A2E", "#E8B88C", 13, 52, 15) + path(SKULL, "#8F5937")
        + path("M50 38C60 26 80 32 80 50C80 58 76 62 76 66C82 84 66 94 50 94S18 84 24 66C24 62 20 58 20 50C20 32 40 26 50 38Z",
               "#F3C99B")
        + both(oval(46, 66, 2.5, 2, BROWN)) + line("M34 76Q50 90 66 76", BROWN, 4) + eyes(50),
    "lion":
        rect(0, 0, 100, 100, 0, "#7FB8F0")
        + "".join(f'<circle cx="50" cy="16" r="15" fill="#C4622A" transform="rotate({a} 50 54)"/>' for a in range(0, 360, 30))
        + oval(50, 54, 40, 40, "#C4622A") + ears("#FFC65A", "#C4622A", 24, 28, 11) + oval(50, 57, 32, 32, "#FFC65A")
        + muzzle("#FFF0CF", BROWN, 17, 13, 75) + eyes(50, 1.3),
    "cow":
        rect(0, 0, 100, 100, 0, "#8FD694")
        + both(path("M26 26C14 24 10 14 14 4C18 12 28 14 36 18Z", "#F1DDB4") + oval(12, 42, 14, 9, "#8A5A44", 20)
                                                + oval(13, 43, 8, 4.5, "#F6AFC0", 20))
        + path("M50 14C72 14 82 28 82 50C82 78 70 96 50 96S18 78 18 50C18 28 28 14 50 14Z", "#fff")
        + path("M56 14C76 16 84 32 82 56C70 62 56 54 56 38Z", "#8A5A44") + oval(50, 78, 29, 18, "#F9BECB")
        + both(oval(39, 75, 4, 5, "#C4647C")) + smile("#C4647C", 85) + eyes(46, 1.4, "#DCD3EA"),
    "pig":
        rect(0, 0, 100, 100, 0, "#6FC6E8") + both(path("M16 44Q8 12 18 12Q34 12 42 26Z", "#EE7F9B")) + path(SKULL, "#FFB1C3")
        + oval(50, 70, 19, 14, "#F58BA5") + both(oval(43, 70, 3.5, 5.5, "#B84565")) + smile("#B84565", 88, 7)
        + cheeks("#F58BA5", 62, 20) + eyes(45),
    "frog":
        rect(0, 0, 100, 100, 0, "#C9A6F2") + both(oval(29, 32, 18, 18, "#4DB45A"))
        + path("M50 34C78 34 94 46 94 64C94 84 74 94 50 94S6 84 6 64C6 46 22 34 50 34Z", "#5CC96A")
        + oval(50, 84, 32, 12, "#C9F0A8") + line("M24 66Q50 86 76 66", "#1F6B35", 4.5) + both(oval(45, 56, 2, 1.6, "#1F6B35"))
        + both(oval(29, 32, 12, 13, "#fff")) + oval(32, 33, 6.5, 6.5, INK) + oval(74, 33, 6.5, 6.5, INK) + cheeks("#F7A0A0", 66, 17),
    "chick":
        rect(0, 0, 100, 100, 0, "#7CC4F5") + line("M50 20Q44 8 38 10M50 20Q50 6 52 4M50 20Q57 10 63 12", "#F2B61E", 5)
        + oval(50, 60, 40, 41, "#FFDB4D")
        + both(oval(10, 74, 9, 16, "#F2B61E", 20)) + path("M37 66Q50 56 63 66Q50 84 37 66Z", "#FF8A3D")
        + line("M38 66.5Q50 70 62 66.5", "#D9601B", 3)
        + cheeks("#FFA65C", 66, 22) + eyes(49, 1.5),
    "penguin":
        rect(0, 0, 100, 100, 0, "#B5E6F7") + path("M50 10C78 10 90 34 90 60V100H10V60C10 34 22 10 50 10Z", "#34406E")
        + path("M50 40C56 26 80 26 80 50C80 66 78 84 68 100H32C22 84 20 66 20 50C20 26 44 26 50 40Z", "#fff")
        + path("M38 64Q50 56 62 64Q56 76 50 77Q44 76 38 64Z", "#FF9A36") + cheeks("#FFB3BC", 70, 29) + eyes(50, 1.35, "#D6DDF2"),
    "owl":
        rect(0, 0, 100, 100, 0, "#4A55B5") + oval(80, 18, 9, 9, "#FFF0B8") + both(path("M12 48L12 8Q30 12 44 26Z", "#7B5238"))
        + path("M50 18C76 18 88 36 88 60V100H12V60C12 36 24 18 50 18Z", "#9C6B49") + both(oval(33, 50, 19, 20, "#F7DDB5"))
        + path("M42 60H58L50 74Z", "#FFB02E")
        + line("M34 84Q38 89 42 84M46 84Q50 89 54 84M58 84Q62 89 66 84M40 94Q44 99 48 94M52 94Q56 99 60 94", "#F7DDB5", 3.5)
        + both(oval(34, 50, 12, 13, "#fff")) + oval(37, 51, 7, 7, INK) + oval(69, 51, 7, 7, INK),
    "koala":
        rect(0, 0, 100, 100, 0, "#B8E08A") + ears("#8D96AD", "#F4C6CF", 17, 36, 20) + path(SKULL, "#A9B2C8")
        + oval(50, 66, 10, 14, "#3C4260")
        + oval(47, 60, 3, 4, "#6B7293") + smile("#3C4260", 85, 7) + cheeks("#F4B3BF", 72, 27) + eyes(48),
    "mouse":
        rect(0, 0, 100, 100, 0, "#FFE08A") + ears("#A39BB8", "#F8BCCB", 21, 29, 22)
        + path("M50 28C74 28 84 44 82 60C78 80 62 95 50 95S22 80 18 60C16 44 26 28 50 28Z", "#BDB5D0")
        + oval(50, 82, 7, 6, "#F27F97") + both(line("M12 78L32 79M15 90L33 85", "#7A7196", 3)) + eyes(56),
    "sheep":
        rect(0, 0, 100, 100, 0, "#79C98F")
        + "".join(f'<circle cx="50" cy="18" r="14" fill="#FFFBF0" transform="rotate({a} 50 52)"/>' for a in range(-140, 141, 28))
        + oval(50, 48, 36, 34, "#FFFBF0") + both(oval(13, 58, 12, 7, "#D9A77E", -20))
        + path("M50 34C66 34 74 44 74 60C74 80 64 94 50 94S26 80 26 60C26 44 34 34 50 34Z", "#EFC49C")
        + path("M30 42Q34 22 50 26Q66 22 70 42Q50 34 30 42Z", "#FFFBF0") + line("M45 76L50 80L55 76M50 80V85", "#8A5236", 3.5)
        + eyes(56, 1.25),
    "zebra":
        rect(0, 0, 100, 100, 0, "#FFAE6B") + both(path("M20 36L18 8Q34 10 40 24Z", "#fff") + path("M25 28L24 15L34 22Z", DARK))
        + path("M40 24Q42 0 50 0T60 24L50 34Z", DARK)
        + path("M50 16C72 16 80 32 78 50C76 66 74 96 50 96S24 66 22 50C20 32 28 16 50 16Z", "#fff")
        + both(line("M24 30L36 34M21 48L28 49M24 62L34 62M42 20L44 30", DARK, 5))
        + path("M28 76Q50 66 72 76Q70 97 50 97T28 76Z", DARK)
        + both(oval(42, 81, 3, 3.5, "#8C84AD")) + line("M42 89Q50 93 58 89", "#8C84AD", 3) + eyes(48, 1.35, "#D5CFE6"),
    "giraffe":
        rect(0, 0, 100, 100, 0, "#8ED4F5")
        + both(line("M36 24L33 8", "#E0A63C", 6) + oval(33, 7, 5.5, 5.5, "#8A4B22") + oval(14, 36, 14, 8, "#F5C04E", 25))
        + path("M50 16C70 16 80 30 78 48C76 64 78 96 50 96S24 64 22 48C20 30 30 16 50 16Z", "#FFD062")
        + path("M44 20Q52 18 57 24Q54 32 46 30Z", "#B8702E")
        + both(path("M24 58Q33 58 32 67Q28 71 25 68Z", "#B8702E") + path("M23 34Q29 26 32 30Q32 37 24 42Z", "#B8702E"))
        + oval(50, 81, 24, 15, "#FFEBBE") + both(oval(42, 77, 2.5, 3, "#8A4B22")) + smile("#8A4B22", 85) + eyes(49),
    "deer":
        rect(0, 0, 100, 100, 0, "#F7C9A0")
        + both(line("M36 24Q22 18 20 2M25 14L10 12M30 20L34 6", "#7B4A2E", 5.5) + oval(13, 42, 14, 8, "#A9683C", 25)
               + oval(14, 42, 8, 4, "#F7D9BC", 25))
        + path("M50 20C70 20 82 34 80 52C78 72 64 96 50 96S22 72 20 52C18 34 30 20 50 20Z", "#C07F4C")
        + path("M50 62C62 62 68 74 64 84Q58 96 50 96T36 84C32 74 38 62 50 62Z", "#FBE6CE")
        + oval(50, 74, 8, 6, BROWN) + smile(BROWN, 84, 6) + both(oval(43, 29, 2.5, 2.5, "#FBE6CE") + oval(34, 31, 2, 2, "#FBE6CE"))
        + eyes(50),
    "raccoon":
        rect(0, 0, 100, 100, 0, "#F2D16B") + ears("#5D6480", "#C9CFDF", 20, 26, 13) + path(SKULL, "#8C94AD")
        + both(path("M48 40Q24 30 11 58Q14 72 30 68Q46 62 48 40Z", "#3E4460"))
        + path("M44 18H56L53 54H47Z", "#5D6480") + both(line("M20 32Q30 26 42 34", "#E9EDF6", 5))
        + muzzle("#E9EDF6", "#2F3450", 17, 14, 77) + eyes(50, 1.3),
    "wolf":
        rect(0, 0, 100, 100, 0, "#9C8CE0") + points("#4E5C86", "#2F3859")
        + path("M50 20C72 18 90 38 92 58L80 66L82 76C72 90 60 96 50 96S28 90 18 76L20 66L8 58C10 38 28 18 50 20Z", "#6C7CA8")
        + path("M50 52C62 52 76 60 74 76Q66 95 50 95T26 76C24 60 38 52 50 52Z", "#E6ECF8") + oval(50, 70, 9, 7, "#2B304C")
        + line("M50 74V79M38 79Q50 88 62 79", "#2B304C", 4)
        + both(line("M30 33L42 37", "#E6ECF8", 5)) + eyes(49, 1.3),
    "polarBear":
        rect(0, 0, 100, 100, 0, "#5FA8E8") + ears("#DCE7F5", "#A9C2DF", 22, 28, 13) + path(SKULL, "#F7FBFF")
        + muzzle("#E2ECF7", "#2B3A5C", 20, 15, 74) + eyes(48, 1.4, "#C3D6EC")
        + path("M12 88Q50 104 88 88V100H12Z", "#F2555A"),
    "crocodile":
        rect(0, 0, 100, 100, 0, "#FFD98A") + both(oval(32, 28, 16, 17, "#3E9A58"))
        + path("M50 30C70 30 82 38 82 52L88 78Q88 96 66 96H34Q12 96 12 78L18 52C18 38 30 30 50 30Z", "#4DB068")
        + both(oval(38, 62, 4, 3, "#1E5F38"))
        + path("M16 76Q50 88 84 76V80L78 88L72 82L65 90L58 84L50 92L42 84L35 90L28 82L22 88L16 80Z", "#fff")
        + line("M15 76Q50 88 85 76", "#1E5F38", 4)
        + both(oval(32, 30, 10.5, 11.5, "#fff")) + oval(35, 31, 6, 6, INK) + oval(71, 31, 6, 6, INK),
    "turtle":
        rect(0, 0, 100, 100, 0, "#8AD8E8") + path("M-6 100C-6 50 20 26 50 26S106 50 106 100Z", "#8A6A3A")
        + both(path("M2 74L18 50L34 56L28 84Z", "#B08C50")) + path("M36 30H64L60 50H40Z", "#B08C50")
        + path("M50 28C70 28 80 42 80 60C80 82 68 96 50 96S20 82 20 60C20 42 30 28 50 28Z", "#9BD66B")
        + both(oval(45, 68, 2, 2, "#3F7426")) + line("M34 77Q50 90 66 77", "#3F7426", 4.5) + cheeks("#F3B26B", 74, 30) + eyes(54),
    "octopus":
        rect(0, 0, 100, 100, 0, "#3FB5B0") + both(line("M24 74Q18 96 4 90M38 80Q36 102 22 104", "#D8577F", 14))
        + path("M50 8C78 8 88 28 86 48C84 66 80 74 74 82Q50 92 26 82C20 74 16 66 14 48C12 28 22 8 50 8Z", "#F0759A")
        + both(oval(32, 24, 5, 4, "#FBB3C8", -30)) + oval(50, 70, 6, 6.5, "#8E2750") + cheeks("#FBA0B9", 64) + eyes(48, 1.5),
    "whale":
        rect(0, 0, 100, 100, 0, "#BDEBFA") + line("M50 30V14M50 14Q46 2 34 8M50 14Q54 2 66 8", "#4FA9DD", 6)
        + path("M50 26C82 26 96 46 96 68V100H4V68C4 46 18 26 50 26Z", "#4A7FD0")
        + path("M6 74Q50 64 94 74V100H6Z", "#EAF3FF") + line("M26 86V100M42 84V100M58 84V100M74 86V100", "#B9CFEF", 3.5)
        + line("M24 72Q50 82 76 72", "#274E92", 4) + eyes(55, 1.45),
    "unicorn":
        rect(0, 0, 100, 100, 0, "#B9A2F0") + path("M20 100C2 70 6 30 34 20L40 100Z", "#FF8FB5")
        + path("M26 100C12 70 16 40 36 28L44 100Z", "#FFD262") + both(path("M28 40L24 14Q40 16 44 30Z", "#FFF8FC"))
        + path("M50 24C70 24 80 36 78 54C76 72 74 96 50 96S26 72 24 54C22 36 30 24 50 24Z", "#FFF8FC")
        + path("M43 30L50 -4L57 30Z", "#FFC53D") + line("M46 20L55 16M47 11L53 8", "#E09A1C", 3)
        + path("M28 44Q32 20 56 26Q46 34 44 42Q36 36 28 44Z", "#FF8FB5")
        + oval(50, 84, 22, 12, "#FBD3E2") + both(oval(43, 82, 2.5, 3, "#B8587F")) + smile("#B8587F", 88, 6)
        + eyes(55, 1.35, "#DCCFF2"),
    "dragon":
        rect(0, 0, 100, 100, 0, "#FFCB7A")
        + both(path("M24 34C10 28 8 14 12 4C20 12 30 14 40 22Z", "#FFF0CF") + path("M14 58L-4 48L4 66L-4 78L16 74Z", "#C43A5C"))
        + path("M40 24L50 4L60 24Z", "#FFC53D")
        + path("M50 18C74 18 86 32 84 52L82 78Q78 96 50 96T18 78L16 52C14 32 26 18 50 18Z", "#E0506E")
        + path("M24 72Q50 56 76 72Q80 94 50 94T24 72Z", "#F58A9C") + both(oval(41, 74, 3.5, 3, "#8C1F40"))
        + line("M34 83Q50 91 66 83", "#8C1F40", 4) + path("M39 85L42 92L46 86.5Z", "#fff") + eyes(47),
    "peacock":
        rect(0, 0, 100, 100, 0, "#F6D58E")
        + "".join(f'<g transform="rotate({a} 50 80)"><ellipse cx="50" cy="20" rx="11" ry="24" fill="#23906F"/><circle cx="50" cy="12" r="8" fill="#FFC53D"/><circle cx="50" cy="12" r="5" fill="#2B56C0"/></g>'
                  for a in (-78, -52, -26, 78, 52, 26, 0))
        + line("M50 36L42 24M50 36V21M50 36L58 24", "#1C3F94", 3.5)
        + path("M50 34C70 34 76 48 76 62V100H24V62C24 48 30 34 50 34Z", "#2F6FD6") + path("M42 72H58L50 84Z", "#FFC53D")
        + eyes(59, 1.35),
    "hippo":
        rect(0, 0, 100, 100, 0, "#A5E0C0") + ears("#7C739E", "#E9A9BE", 25, 22, 10)
        + path("M50 16C70 16 76 30 76 46L90 66C94 88 76 96 50 96S6 88 10 66L24 46C24 30 30 16 50 16Z", "#978EBB")
        + oval(50, 76, 38, 19, "#B0A7D0") + both(oval(36, 68, 4, 5, "#574E7C")) + line("M28 82Q50 92 72 82", "#574E7C", 4)
        + both(rect(38, 85, 7, 8, 2, "#fff")) + eyes(42, 1.3),
    "rhino":
        rect(0, 0, 100, 100, 0, "#F5A88E") + both(path("M22 34Q8 10 18 8Q32 8 36 24Z", "#707C92"))
        + path("M50 16C74 16 84 32 82 50C80 72 74 96 50 96S20 72 18 50C16 32 26 16 50 16Z", "#8E9AB0")
        + path("M38 74Q46 68 50 46Q54 68 62 74Q50 82 38 74Z", "#FBF1DC") + line("M36 85Q50 92 64 85", "#4A5468", 4)
        + both(oval(33, 76, 3, 2.5, "#4A5468")) + eyes(43, 1.4),
    "hedgehog":
        rect(0, 0, 100, 100, 0, "#9ED36A")
        + "".join(f'<path d="M38 24L50 -2L62 24Z" fill="#6B4630" transform="rotate({a} 50 54)"/>' for a in range(-120, 121, 20))
        + oval(50, 52, 39, 38, "#6B4630")
        + path("M50 44C56 32 80 36 80 58C80 80 66 94 50 94S20 80 20 58C20 36 44 32 50 44Z", "#F6D6AE")
        + oval(50, 72, 8, 7, "#3A241A") + smile("#3A241A", 83, 7) + cheeks("#F5A48E", 74, 29) + eyes(56, 1.3),
    "bee":
        rect(0, 0, 100, 100, 0, "#A9D8F5")
        + both(line("M40 24Q36 8 26 8", INK, 4.5) + oval(25, 8, 5, 5, INK) + oval(6, 62, 20, 13, "#FFFFFFB0", -30))
        + '<clipPath id="bee"><path d="' + SKULL + '"/></clipPath>' + path(SKULL, "#FFC93C") + '<g clip-path="url(#bee)">'
        + path("M0 76Q50 90 100 76V88Q50 102 0 88Z", "#4A3426") + path("M0 12H100V26Q50 40 0 26Z", "#4A3426") + "</g>"
        + smile(BROWN, 68, 9) + cheeks("#FF9A5C", 66, 25) + eyes(52, 1.45),
}
