/*
 * Gives each player of a local game an edit box for a name and collects what was typed. nameNode()
 * maps a player index to the holder for the present player count, and nameBox() creates the box in
 * that holder on first use, so showing and reading work on the same boxes. With two players, four
 * boxes exist and are kept alike in twos. names() finally orders the result by seat.
 */
#include "GameUI/SelectLayer/MultiSelectDialog.h"

#include "Data/Texts.h"
#include "controls/EditBox.h"

static constexpr int nameBoxTag = 1;

Node* MultiSelectDialog::nameNode(std::size_t player) const
{
    if (isInTeams())
        return m_teamNames[player];
    if (m_playerCount == 2)
        return m_names2[player + (m_pair == 1 ? 0 : 2)];
    if (m_playerCount == 3)
        return m_names3[player];
    // Four to six players share one set of holders sorted by colour, so the seat order is turned
    // into a colour first. With {0, 4, 2, 1, 3} for five, player 1 types in holder 4.
    return m_names4[std::size_t(m_colorOrders.at(m_playerCount)[player])];
}

static std::string defaultName(std::size_t player)
{
    return Texts::getNameByNode("PLAYER") + std::to_string(player + 1);
}

static EditBox& nameBox(Node& holder)
{
    // The tag makes repeated calls return the box already there, which keeps the typed text when
    // the dialog is shown anew.
    if (auto* box = holder.child<EditBox>(nameBoxTag))
        return *box;
    constexpr int letters = 8, signs = 2; // of one letter
    const auto box = EditBox::create(holder.size());
    box->setPosition(holder.size().width / 2, holder.size().height / 2);
    box->setMaxLength(letters * signs, letters);
    holder.addChild(box, 0, nameBoxTag);
    return *box;
}

void MultiSelectDialog::showNameBoxes()
{
    for (std::size_t player = 0; player < std::size_t(m_playerCount); ++player)
        nameBox(*nameNode(player)).setPlaceholder(defaultName(player));
    if (m_playerCount == 2)
        showNamesOfPairs();
}

// The same two players stand in both pairs; the pair that is not chosen only shows their names.
void MultiSelectDialog::showNamesOfPairs()
{
    for (std::size_t i = 0; i < m_names2.size(); ++i) {
        EditBox& box = nameBox(*m_names2[i]);
        // Boxes 0 and 2 belong to the first player, 1 and 3 to the second; i / 2 + 1 gives the
        // pair, so box 3 is in pair 2.
        box.setPlaceholder(defaultName(i % 2));
        box.setEnabled(int(i / 2) + 1 == m_pair);
        // The twin is two places on, wrapping round: 0 and 2, 1 and 3. Copying at the end of
        // editing keeps the names when the other pair is chosen.
        box.onEvent = [twin = m_names2[(i + 2) % 4]](EditBox* edited, EditBox::Event event) {
            if (event == EditBox::Event::Ended)
                nameBox(*twin).setText(edited->text());
        };
    }
}

// By seat, for all that a board may have.
std::vector<std::string> MultiSelectDialog::names() const
{
    const auto& colors = m_colorOrders.at(m_playerCount);
    // Six entries whatever the count; seats without a player stay empty strings.
    std::vector<std::string> names(6);
    for (std::size_t player = 0; player < std::size_t(m_playerCount); ++player) {
        // Two and three players sit where their colours are at home.
        const std::size_t seat = m_playerCount == 2 ? std::size_t(colors[player * 2])
            : m_playerCount == 3                    ? std::size_t(colors[player])
                                                    : player;
        const std::string& typed = nameBox(*nameNode(player)).text();
        names[seat] = typed.empty() ? defaultName(player) : typed;
    }
    return names;
}
